#pragma once

#include "engine/scene/Routine.h"

class DecoList;
class ItemList;
class ThingPanels;

// The page of all that the player has: decos, dresses and items, a tab for each. Its counts lag behind the
// player's until the flying icons have arrived.
class UiItemArea : public Component {
public:
    static Handle<UiItemArea> instance;  // none outside the main scene
    enum class ListType { INVALID = -1, DECO, DRESS_UP, ITEM };

    Handle<DecoList> decos;
    Handle<Object> dresses;  // a DressList
    Handle<ItemList> items;
    Handle<ThingPanels> panels;

    void OnTabSetDown(int list);
    void OnMoveMenu();

    void OnCreated() override;
    void OnStarted() override;

private:
    Routine Watch();
    ListType shownList = ListType::INVALID;
};
