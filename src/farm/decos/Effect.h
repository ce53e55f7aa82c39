#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/SortingLayer.h"

class Routine;
class SpriteAnimation;

// A sparkle or a light. It loops; SetLoop(false) lets it play once more, from its start, and then remove
// itself. A popup that opens over it hides it.
class Effect : public Component {
public:
    Handle<SpriteAnimation> effectAnimation;
    Event<> OnFinish;  // each time the animation ends, also while it loops

    void SetSortingOrder(SortingLayer layer, int order);  // below 0: that of its parent
    void SetLoop(bool isLoop);
    void SetActive(bool active);
    void OnCreated() override;
    void OnUpdate() override;

private:
    void OnPlayed();
    Routine CountPopups();
    bool loops = true, wanted = true;
    int popupsBelow = -1;  // -1: not known yet
};
