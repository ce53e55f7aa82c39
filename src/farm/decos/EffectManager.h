#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Object.h"
#include "engine/scene/SortingLayer.h"
#include "farm/decos/EffectType.h"

class Effect;

// Makes effects from their templates, which are named like their types.
struct EffectManager {
    struct InitData {
        EffectType effectType = EffectType::None;
        Handle<Object> parent;  // none: the top of the scene
        int sortingOrder = 0;   // below 0: that of its parent
        SortingLayer sortingLayer = SortingLayer::Default;
        bool isLoop = true;
        Action<> OnFinish;  // each time the animation ends, also while it loops
    };
    static Handle<Effect> CreateEffect(const InitData& initData);  // none: there is no such effect
};
