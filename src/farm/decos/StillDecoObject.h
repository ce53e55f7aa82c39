#pragma once

#include "farm/decos/DecoObject.h"

struct Sprite;

// A deco with one picture. Some have another one for their other side; the home's follows the background
// of the farm.
class StillDecoObject : public DecoObject {
public:
    void OnCreated() override;
    void RefreshPicture();  // the farm has another background

protected:
    void Flip() override;

private:
    Ref<Sprite> GetDecoSprite(const std::string& suffix) const;
};
