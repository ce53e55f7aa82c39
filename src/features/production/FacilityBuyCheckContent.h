#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class CheckedCost;
class Image;
class Text;
struct Facility;

// The question whether the player wants another house for the same animals.
class FacilityBuyCheckContent : public Component {
public:
    Handle<Image> picture;
    Handle<Text> bodyText;
    Handle<CheckedCost> cost;

    static void Ask(const Facility& offer, const Action<>& yes);

private:
    void SetUp(const Facility& offer);
};
