#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Func.h"
#include "engine/base/Ref.h"

enum class Lang : int;
enum class RewardVideoType : int;
struct Chara;
struct Localize;

// Checks that many calls have in common. Whoever doesn't pass is refused, and nothing of the request remains.
struct Rules {
    static constexpr std::int64_t LEEWAY = 5000;  // by which the clocks of client and server may differ

    static void demand(bool isSo, const std::string& otherwise);
    static void payJewels(int amount);
    // What is missing of these is bought for jewels, as the game offers it before it sends the request.
    static void payCoins(int amount);
    static void payItems(int itemId, int amount);
    static void buyMissingItems(int itemId, int amount);  // so that there are as many
    static void buyMissingCoins(int amount);
    static void payDecos(int decoId, int amount);  // from the stock
    static void demandRoomInWarehouse(int amount);
    static void watchVideo(RewardVideoType type, std::int64_t at);  // not too many within an hour
    // The same for what isn't always offered. It may end while the video runs.
    static void watchVideo(RewardVideoType type, std::int64_t at, const Func<bool(std::int64_t)>& isOffered);

    // When the player did something, as the client tells it. It reports late when the device was asleep: a
    // day, in which whatever grows is ripe, counts at most. Never is it further ahead than its clock may be.
    static std::int64_t timeOf(std::int64_t told);
    static bool isOver(std::int64_t end);
    // What finishing a wait costs: nothing when it is over.
    static int jewelsFor(std::int64_t end, std::int64_t at);

    static bool hasCome(const Chara& chara);  // to the player's farm

    static Ref<Localize> textsOf(const std::string& textKey);  // in all languages; null if there are none
    static std::string inPlayersLanguage(const std::string& textKey);
    static std::string inLanguage(const std::string& textKey, Lang lang);
};
