#pragma once

#include <optional>

#include "engine/scene/Component.h"

class Image;

// A speech bubble whose pointer can change sides.
class UiCaretPanel : public Component {
public:
    Handle<Image> imgCaret, imgBackground;
    Handle<Object> contentsParent;

    void SetContentsOffset(Vec2 offset);
    void SetCaretFlipped(bool flipped);

    void OnCreated() override;

private:
    Vec2 caretPos;
    std::optional<Vec2> contentsOrigPos;
};
