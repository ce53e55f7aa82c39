#pragma once

#include "core/GameEvent.h"
#include "engine/scene/Routine.h"

class BadgeCount;
class FarmTouchableObject;

// The waterfall behind the farm, through which players who own land in front of it enter the secret garden. A
// balloon over it and a badge on the menu page tell that there is something to do in the garden.
class WaterfallArea : public Component {
public:
    static Handle<WaterfallArea> Instance;

    Handle<FarmTouchableObject> touchArea;
    Handle<Object> bobbingSpriteBalloon;
    Ref<GameEvent> secretGardenUnlockEvent;
    Ref<BadgeCount> secretGardenNotificationBadge;

    static bool IsSecretFieldLocked();
    void OpenGarden();

    void OnCreated() override;
    void OnStarted() override;

private:
    bool OnTouchWaterfall();
    void ShowHowToUnlockPopup();
    void ShowNews(bool isThereAny);
    Routine PopBalloon();
    Routine EnterGarden();
};
