#pragma once

#include "engine/base/Handle.h"
#include "engine/base/List.h"

class DecoObject;
class TutorialLead;

// One thing that the tutorial has the player do. `isDone` is called in each frame, and tells the lead what to
// show.
struct TutorialStep {
    int id = 0;  // as specified_id in event_script
    bool (*isDone)(TutorialLead& lead);
    void (*begin)() = nullptr;
    float rest = 1;  // seconds between this step and what follows

    static const TutorialStep* Find(int eventGroupId, int specialId);  // none: there is no such step
    static List<TutorialStep> First(), Second();                       // those of the two stories

    static List<Handle<DecoObject>> DecosOf(int decoId);  // those on the farm, the largest grid y first
};
