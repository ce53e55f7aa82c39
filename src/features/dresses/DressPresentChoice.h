#pragma once

#include "core/records/PresentBoxItem.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Image;
class Text;
class UiButton;

// One of the things that a present lets the player choose from. A dress that is there already can't be.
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
