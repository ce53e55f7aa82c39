#pragma once

#include "engine/scene/Component.h"
#include "features/inventory/DecoDisplaySortType.h"

class DecoList;
class Image;
class UiButton;
struct Sprite;

// Chooses the order of the decos, and whose things to see. Nothing changes before OK.
class UiDecoSortPopup : public Component {
public:
    List<Handle<UiButton>> sortButtons;  // for each key the rising order, then the falling one
    List<Handle<Image>> filters;         // what is new, then what each of the friends likes, by their ids
    Ref<Sprite> filterOn, filterOff;

    void SetUiItemArea(DecoList& decos);  // whose order and filters it begins with
    void OnSortButtonClicked(int index);
    void SwitchFilterImage(int index);
    void OnOkButtonClicked();

private:
    void Show();

    Handle<DecoList> uiItemArea;
    DecoDisplaySortType selectingSortType;
    List<bool> isOn;
};
