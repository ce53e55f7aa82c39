#pragma once

#include "engine/scene/Routine.h"

class DecoList;
class ItemList;
class ThingPanels;

// The page of all that the player has: decos, dresses and items, a tab for each. What it shows of a thing may
// lag behind what the player has, until it has flown there.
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
