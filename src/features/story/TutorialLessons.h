#pragma once

#include "engine/base/Service.h"
#include "engine/scene/Routine.h"

// What the two stories of the tutorial have the player do, step by step. features/tutorial provides it.
struct TutorialLessons {
    virtual ~TutorialLessons() = default;
    virtual bool HasStep(int /*group*/, int /*step*/) const { return false; }
    virtual Routine Lead(int /*group*/, int /*step*/, const Action<>& /*onDone*/) const { return {}; }
    virtual Routine End() const { return {}; }  // after the last step: tells the server, and goes on online
};
