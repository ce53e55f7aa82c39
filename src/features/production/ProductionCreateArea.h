#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class SpriteAnimation;
class UiItemIcon;
class UiTextCountIcon;

// An animal's place: it sleeps there, or eats. One that isn't the player's yet is pale, like a dream of it.
class ProductionCreateArea : public Component {
public:
    Handle<SpriteAnimation> animal;
    Handle<UiItemIcon> feed;
    Handle<Object> itemBg, plusButton;
    Handle<UiTextCountIcon> price;
    Event<> onClickPlus;

    void SetUp(int decoId, int place);
    void Show(bool isOwned, bool isEating);
    void ShowPlusButton(int coins);  // of 0: none is for sale here
    void OnButtonClick() { onClickPlus.raise(); }
    int GetIndex() const { return index; }

private:
    int index = 0;
};
