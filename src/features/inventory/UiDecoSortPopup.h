#pragma once

#include "engine/scene/Component.h"
#include "features/inventory/DecoDisplaySortType.h"

class DecoList;
class Image;
class UiButton;
struct Sprite;

// Chooses the order and the filters of the deco list. Nothing changes until OK is tapped.
class UiDecoSortPopup : public Component {
public:
    List<Handle<UiButton>> sortButtons;  // for each Key an ascending, then a descending one
    List<Handle<Image>> filters;         // 0: new decos; from 1: decos that please the character with this id
    Ref<Sprite> filterOn, filterOff;

    void SetUiItemArea(DecoList& decos);  // begins with the order and the filters of this list
    void OnSortButtonClicked(int index);
    void SwitchFilterImage(int index);
    void OnOkButtonClicked();

private:
    void Show();

    Handle<DecoList> uiItemArea;  // the list that it sorts
    DecoDisplaySortType selectingSortType;
    List<bool> isOn;
};
