#pragma once

#include "engine/scene/Routine.h"

// The first of the game's own code to run, before the first scene: it reads what is kept on the device, loads
// the app's tables and creates what lives as long as the game does.
class Startup {
public:
    static bool isFinishInit;  // the player has logged in since the title was shown

    static void Init();

private:
    static void ProvideServices();
    static void LoadPlayer();
    static void CreateManagers();
};

// Settles the logical screen: 720 units wide, and as high as the window's shape makes it.
Routine InitScreenSize();
