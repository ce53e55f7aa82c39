#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

class Image;

// The ground under a deco that is selected or moved. Its colour tells whether the deco can stay there.
class MoveTile : public Component {
public:
    Handle<Image> image;
    Color possibleColor, possibleFlashingColor, impossibleColor, impossibleFlashingColor;

    void SetSize(int cells);
    void LieOver();  // on a path or field, which would hide it
    void SetPossible(bool isPossible);
    bool IsSetPossible() const { return possible; }
    void FlashingStart();

    void OnCreated() override;

private:
    void Flash();
    bool possible = true, flashes = false;
    Tween flashing;
};
