#pragma once

#include "engine/base/Service.h"

// What the story runner tells the layers below it. Without one, no story runs.
struct TutorialState {
    virtual ~TutorialState() = default;
    virtual bool IsTutorial() const { return false; }    // ending a wait costs no jewels then
    virtual bool IsDoingEvent() const { return false; }  // a tutorial or another story
    virtual bool IgnoresEvents() const { return true; }  // whether stories are switched off

    // Whether new players begin with the tutorial at once, and download the pictures after it.
    virtual bool LeadsNewPlayers() const { return false; }
    virtual void StartAnew() {}  // back at the title: forgets the story of the farm that was left
};
