#pragma once

#include "engine/scene/Routine.h"

class Toggle;

enum class PrivateMode : int;

// Sets who may visit the player's farm. Each choice takes effect at once.
class PrivateGardenPopUp : public Component {
public:
    List<Handle<Toggle>> gardenToggles;  // by PrivateMode, from 1: everybody, nobody, whom the player follows

    void OnCreated() override;

private:
    void SetApplicationUpdateGardenRange();
    void ControllToggles();
    void SetIsFarmPublicRangeSetting(PrivateMode mode);
    Routine UpdateGardenSetting();
};
