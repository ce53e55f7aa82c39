#pragma once

// What happens when the stars complete a level.
struct LevelUps {
    // Tells the player, in turn with other popups. Its OK takes the level with all that it brings; until then
    // the status bar is ahead of the player's state. Levels come one by one.
    static void Celebrate(int level);
};
