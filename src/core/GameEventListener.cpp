#include "core/GameEventListener.h"

#include "engine/base/Fields.h"

COMPONENT(GameEventListener, Component)
FIELDS(GameEventListener, gameEvent, eventResponse)
COMPONENT(GameEventListenerBool, Component)
FIELDS(GameEventListenerBool, gameEvent, eventResponse)
COMPONENT(GameEventListenerIntInt, Component)
FIELDS(GameEventListenerIntInt, gameEvent, eventResponse)
COMPONENT(GameEventListenerIntIntInt, Component)
FIELDS(GameEventListenerIntIntInt, gameEvent, eventResponse)
