#include "core/Migrations.h"

// New steps come last; those that are here stay, since somebody may come back after a year.
const Migrations<GameData> PLAYER_MIGRATIONS{};
const Migrations<LocalSaveData> SAVE_MIGRATIONS{};
