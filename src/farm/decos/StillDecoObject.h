#pragma once

#include "farm/decos/DecoObject.h"

struct Sprite;

// A deco with one picture. Some have another one for their other side; the home's follows the background
// of the farm.
class StillDecoObject : public DecoObject {
public:
    void OnCreated() override;
    void RefreshPicture();  // after the farm's background has changed

protected:
    void Flip() override;

private:
    Ref<Sprite> GetDecoSprite(const std::string& suffix) const;
};
