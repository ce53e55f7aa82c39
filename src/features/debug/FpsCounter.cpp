#include "features/debug/FpsCounter.h"

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/draw/Text.h"

COMPONENT(FpsCounter, Component)

void FpsCounter::OnUpdate() {
    ++frames;
    passed += frame.realSeconds;
    if (passed < 1) return;
    object.get<Text>()->text = Describe();
    frames = 0;
    passed = 0;
}
