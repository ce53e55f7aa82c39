#pragma once

#include "engine/scene/Routine.h"

// Runs once, before the first scene: it reads what is kept on the device, loads the app's tables and creates
// what lives as long as the game does.
class Startup {
public:
    static bool isFinishInit;  // the player has logged in since the title was shown

    static void Init();

private:
    static void ProvideServices();
    static void LoadPlayer();
    static void CreateManagers();
};

// Measures the logical screen at the launch, and again whenever the window gets another shape. It never ends.
Routine InitScreenSize();
