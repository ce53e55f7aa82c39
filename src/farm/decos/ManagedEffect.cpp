#include "farm/decos/ManagedEffect.h"

#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "farm/decos/EffectManager.h"

COMPONENT(ManagedEffect, Component)
FIELDS(ManagedEffect, parentSortingGroup, sortingLayer)

void ManagedEffect::PlayEffect() {
    EffectManager::CreateEffect(
        {.effectType = EffectType::KirakiraSplash,
         .parent = object,
         .sortingOrder = parentSortingGroup ? parentSortingGroup->currentOrder() + 1 : 1,
         .sortingLayer = sortingLayer,
         .isLoop = false});
}
