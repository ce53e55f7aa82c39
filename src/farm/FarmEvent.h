#pragma once

#include "core/GameEvent.h"
#include "engine/scene/Component.h"
#include "farm/FarmMode.h"

class GridController;

// What the player does on the own farm: the mode that everybody else asks for, and what touches mean in it.
class FarmEvent : public Component {
public:
    static Handle<FarmEvent> Instance;

    Handle<GridController> grid;
    Ref<GameEventBool> setDecoBuildGaugesActive;

    FarmMode GetMode() const { return mode; }
    bool CompareMode(FarmMode other) const { return mode == other; }
    void SetMode(FarmMode to);
    FarmMode GetBeforeMode() const { return before; }
    bool IsFarmEventEnable() const { return mode != FarmMode::SHOW_PROFILE; }

    void OnCreated() override;
    void OnUpdate() override;

private:
    FarmMode mode = FarmMode::NONE, before = FarmMode::NONE;
};
