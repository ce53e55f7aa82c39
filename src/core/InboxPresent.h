#pragma once

#include "engine/base/Ref.h"

struct Inbox;
struct UpdatedStatus;

// How a present of the inbox becomes the player's.
struct InboxPresent {
    static constexpr int LONGEST_HISTORY = 100;
    // Cards, portraits and dresses that the player has are experience from now on.
    static void ConvertOwned(Inbox& present);
    // Adds it, and moves it to the history. What is in boxes comes when they are opened.
    static void Take(const Ref<Inbox>& present, UpdatedStatus& status);
};
