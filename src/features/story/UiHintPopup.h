#pragma once

#include "engine/scene/Component.h"

class HintText;
struct Hint;
struct HintList;
struct Sprite;

// What the player can do next, each with a picture, and what is done already.
class UiHintPopup : public Component {
public:
    Handle<HintText> hintTextTemplate;
    Handle<Object> textsParent;
    Ref<Sprite> dockPicture, flowerbedPicture;

    void Init();

private:
    void Describe(HintText& row, const Hint& hint, const HintList& hints) const;
};
