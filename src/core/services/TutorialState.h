#pragma once

#include "engine/base/Service.h"

// What the story runner tells the layers below it. Without one, no story runs.
struct TutorialState {
    virtual ~TutorialState() = default;
    virtual bool IsTutorial() const { return false; }    // waits cost nothing meanwhile
    virtual bool IsDoingEvent() const { return false; }  // a tutorial or another story
    virtual bool IgnoresEvents() const { return true; }  // none will run, also at the game's beginning
};
