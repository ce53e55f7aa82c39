#pragma once

#include <string>

#include "engine/base/List.h"

struct Inbox;
struct PresentBoxItem;
struct UpdatedStatus;

// How a present of the inbox becomes the player's.
struct InboxPresent {
    static constexpr int LONGEST_HISTORY = 100;
    // One that comes now. Ids are unique within a type.
    static Ref<Inbox> Make(int type, int id, const PresentBoxItem& what, const std::string& message);
    // A prize of the lucky draw that the player can't hold now; the server knows its id.
    static void PutPrize(const PresentBoxItem& prize, int id, const std::string& message);
    // Without what has left the tables: it waits unseen until it is back.
    static List<Ref<Inbox>> Known(const List<Ref<Inbox>>& presents);
    // Cards, portraits and dresses that the player has are experience from now on.
    static void ConvertOwned(Inbox& present);
    // Adds it, and moves it to the history. What is in boxes comes when they are opened.
    static void Take(const Ref<Inbox>& present, UpdatedStatus& status);
};
