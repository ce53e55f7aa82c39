#include "engine/scene/FrameStep.h"

#include <vector>

#include "engine/scene/Engine.h"
#include "engine/scene/FrameCalls.h"
#include "engine/scene/Routines.h"
#include "engine/scene/SceneChange.h"
#include "engine/scene/Tweens.h"

static constexpr int stepCount = int(FrameStep::Remove) + 1;
static std::vector<void (*)()>* joined() {
    static std::vector<void (*)()> all[stepCount];
    return all;
}
EachFrame::EachFrame(FrameStep step, void (*work)()) { joined()[int(step)].push_back(work); }

static void remove() {
    Engine::removeDoomed();
    SceneChange::step();
    Engine::freeGone();
}

// What the scene itself does in a step.
static void runOwn(FrameStep step) {
    switch (step) {
        case FrameStep::Start: return FrameCalls::start();
        case FrameStep::Update: return FrameCalls::update();
        case FrameStep::Routines: return Routines::step();
        case FrameStep::Tweens: return Tweens::step();
        case FrameStep::LateUpdate: return FrameCalls::lateUpdate();
        case FrameStep::EndOfFrame: return Routines::stepAfterDrawing();
        case FrameStep::Remove: return remove();
        default: return;
    }
}

void Engine::runFrame(float seconds, float realSeconds) {
    Frame::current().pass(seconds, realSeconds);
    for (int step = 0; step < stepCount; ++step) {
        runOwn(FrameStep(step));
        for (auto work : joined()[step]) guarded("a frame's step " + std::to_string(step), work);
    }
}
