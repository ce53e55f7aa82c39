#pragma once

struct CoreEntity;
struct Game;

// Whom a player lets onto the farm.
enum class Privacy { PUBLIC, CLOSED, FOR_FRIENDS };
Privacy privacyOf(const CoreEntity& core);
bool mayVisit(const Game& game, const CoreEntity& core);  // the player who asks
