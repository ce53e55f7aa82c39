#include "core/GameEventHolder.h"

COMPONENT(GameEventHolder, Component)
FIELDS(GameEventHolder, gameEvent)
HANDLERS(GameEventHolder, RaiseEvent)

void GameEventHolder::RaiseEvent() {
    if (gameEvent) gameEvent->Raise();
}
