#pragma once

#include "engine/base/Vec2.h"
#include "engine/scene/Component.h"

class AutoLayout;

// The slips on the board: as large as it has room for, since a tall phone's board is twice as high as a
// tablet's.
class OrderSlips : public Component {
public:
    Handle<AutoLayout> rows;
    Vec2 slip, margin;  // one slip's size; what the board keeps free around them
    float largest = 1;  // the highest scale

    void OnUpdate() override;

private:
    void Fit(Vec2 room, int slips);
};
