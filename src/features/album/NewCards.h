#pragma once

#include "engine/scene/Component.h"

class BadgeCount;

// Counts the cards that the player hasn't looked at, for the badges. The main scene has one.
class NewCards : public Component {
public:
    Ref<BadgeCount> newAlbumCardsCount;

    void Count();

    void OnStarted() override { Count(); }
};
