#pragma once

#include "engine/scene/Component.h"

class DecoMoveTool;
class Image;

// A variant of the deco that is moved.
class DecoMoveToolIcon : public Component {
public:
    Handle<Image> decoImage;

    void Init(const Handle<DecoMoveTool>& tool, int decoId);
    int GetDecoId() const { return decoId; }
    void SelectDecoId();

private:
    Handle<DecoMoveTool> moveTool;
    int decoId = 0;
};
