#pragma once

// What the player does on the farm at the moment. FarmEvent says what a touch means then.
enum class FarmMode {
    NONE,          // looks around: whatever is touched answers
    INITIALIZE,    // the farm isn't complete yet
    DECO_MOVE,     // decos are being moved or placed
    FARM_EDIT,     // the edit screen is open
    SHOW_FARM_UI,  // something on the farm is selected, and its panel or balloon is open
    CROP_HARVEST,  // the finger sweeps over crops
    SHOW_PROFILE   // looks at a profile or at another player's farm
};
