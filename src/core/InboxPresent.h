#pragma once

#include <string>

#include "engine/base/List.h"

struct Inbox;
struct PresentBoxItem;
struct UpdatedStatus;

// How a present of the inbox becomes the player's.
struct InboxPresent {
    static constexpr int LONGEST_HISTORY = 100;
    // Makes a present that is delivered now. `type` is where it comes from; ids are unique within a type.
    static Ref<Inbox> Make(int type, int id, const PresentBoxItem& what, const std::string& message);
    // Puts a prize of the random login bonus into the inbox, since the player has no room for it. `id` is the
    // server's.
    static void PutPrize(const PresentBoxItem& prize, int id, const std::string& message);
    // Leaves out presents of things that are no longer in the tables: they stay hidden until these are back.
    static List<Ref<Inbox>> Known(const List<Ref<Inbox>>& presents);
    // Turns a card, profile icon or dress that the player has already into experience.
    static void ConvertOwned(Inbox& present);
    // Gives the present, but not what is in a box, and moves it to the history.
    static void Take(const Ref<Inbox>& present, UpdatedStatus& status);
};
