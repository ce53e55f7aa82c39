#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Func.h"
#include "engine/base/Ref.h"

enum class Lang : int;
enum class RewardVideoType : int;
struct Chara;
struct Localize;

// Checks and payments that many calls share. They throw a Refusal if the player may not do something or can't
// pay for it.
struct Rules {
    static constexpr std::int64_t LEEWAY = 5000;  // ms by which the clocks of client and server may differ

    static void demand(bool isSo, const std::string& otherwise);
    static void payJewels(int amount);
    // payCoins and payItems buy what is missing for jewels, as the game has offered it to the player before.
    static void payCoins(int amount);
    static void payItems(int itemId, int amount);
    static void buyMissingItems(int itemId, int amount);  // so that the player has this many
    static void buyMissingCoins(int amount);
    static void payDecos(int decoId, int amount);  // from the stock
    static void demandRoomInWarehouse(int amount);
    // Counts a video that the player has watched. Refuses it beyond the hourly limit that some kinds have.
    static void watchVideo(RewardVideoType type, std::int64_t at);
    // The same for a video that isn't always offered. The offer may have ended while the video was running.
    static void watchVideo(RewardVideoType type, std::int64_t at, const Func<bool(std::int64_t)>& isOffered);

    // When the player did something, as the client tells it; now if it tells 0. A device that was asleep
    // reports late, but at most a day counts, after which whatever grows is ripe anyway. The time may be
    // ahead of the server's by LEEWAY.
    static std::int64_t timeOf(std::int64_t told);
    static bool isOver(std::int64_t end);
    // What finishing a wait costs: nothing when it is over.
    static int jewelsFor(std::int64_t end, std::int64_t at);

    static bool hasCome(const Chara& chara);  // to the player's farm

    static Ref<Localize> textsOf(const std::string& textKey);  // in all languages; null if there are none
    static std::string inPlayersLanguage(const std::string& textKey);
    static std::string inLanguage(const std::string& textKey, Lang lang);
};
