#pragma once

#include "engine/scene/Routine.h"

class Toggle;

enum class PrivateMode : int;

// Who may visit the player's farm. What is touched counts at once.
class PrivateGardenPopUp : public Component {
public:
    List<Handle<Toggle>> gardenToggles;  // by their modes, from 1: everybody, nobody, friends

    void OnCreated() override;

private:
    void SetApplicationUpdateGardenRange();
    void ControllToggles();
    void SetIsFarmPublicRangeSetting(PrivateMode mode);
    Routine UpdateGardenSetting();
};
