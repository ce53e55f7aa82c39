#include "core/GameEventHolder.h"

COMPONENT(GameEventHolder, Component)
FIELDS(GameEventHolder, gameEvent)

void GameEventHolder::RaiseEvent() {
    if (gameEvent) gameEvent->Raise();
}
