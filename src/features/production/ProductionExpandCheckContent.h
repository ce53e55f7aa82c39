#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class CheckedCost;
class Image;
class SpriteAnimation;
class Workshop;

// The question whether a kitchen shall get one more place, or a house one more animal.
class ProductionExpandCheckContent : public Component {
public:
    Handle<Image> character;
    Handle<Object> tray;
    Handle<SpriteAnimation> animal;
    Handle<CheckedCost> cost;

    static void Ask(const Workshop& workshop, const Action<>& yes);

private:
    void SetUp(const Workshop& workshop);
};
