#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class SpriteAnimation;
class UiItemIcon;
class UiTextCountIcon;

// An animal's place in its house, where it sleeps or eats. An animal that the player doesn't own yet is pale.
class ProductionCreateArea : public Component {
public:
    Handle<SpriteAnimation> animal;
    Handle<UiItemIcon> feed;
    Handle<Object> itemBg, plusButton;
    Handle<UiTextCountIcon> price;
    Event<> onClickPlus;

    void SetUp(int decoId, int place);
    void Show(bool isOwned, bool isEating);
    void ShowPlusButton(int coins);  // 0: hidden, as no animal is for sale here
    void OnButtonClick() { onClickPlus.raise(); }
    int GetIndex() const { return index; }

private:
    int index = 0;
};
