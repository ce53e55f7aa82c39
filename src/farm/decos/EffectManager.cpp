#include "farm/decos/EffectManager.h"

#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "farm/decos/Effect.h"

NAMES(EffectType, None, KirakiraLoop, KirakiraSplash, HaloLoop)

static const char* templateOf(EffectType type) {
    switch (type) {
        case EffectType::KirakiraLoop: return "KirakiraLoop";
        case EffectType::KirakiraSplash: return "KirakiraSplash";
        case EffectType::HaloLoop: return "HaloLoop";
        default: return "";
    }
}

Handle<Effect> EffectManager::CreateEffect(const InitData& initData) {
    Handle<Object> found = findTemplate(templateOf(initData.effectType));
    if (!found) return nullptr;
    Handle<Effect> effect = instantiate(found->get<Effect>(), initData.parent);
    effect->SetSortingOrder(initData.sortingLayer, initData.sortingOrder);
    effect->SetLoop(initData.isLoop);
    if (initData.OnFinish) effect->OnFinish.add(initData.OnFinish);
    return effect;
}
