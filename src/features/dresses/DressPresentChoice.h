#pragma once

#include "core/records/PresentBoxItem.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Image;
class Text;
class UiButton;

// One of the rewards that a dress present lets the player choose from. A dress that the player has already
// can't be chosen.
class DressPresentChoice : public Component {
public:
    Handle<Image> picture;
    Handle<Object> owned;
    Handle<Text> amount;
    Handle<UiButton> button;
    Action<> onChosen;

    void Init(const PresentBoxItem& reward);
    void OnClick() { onChosen(); }
};
