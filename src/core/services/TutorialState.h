#pragma once

#include "engine/base/Service.h"

// What the story runner tells the layers below it. Without one, no story runs.
struct TutorialState {
    virtual ~TutorialState() = default;
    virtual bool IsTutorial() const { return false; }    // waits cost nothing meanwhile
    virtual bool IsDoingEvent() const { return false; }  // a tutorial or another story
    virtual bool IgnoresEvents() const { return true; }  // none will run

    // New players are led by a story at once, and get the pictures afterwards.
    virtual bool LeadsNewPlayers() const { return false; }
    virtual void StartAnew() {}  // at the title: no story outlives the farm on which it ran
};
