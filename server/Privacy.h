#pragma once

enum class PrivateMode : int;
struct CoreEntity;
struct Game;

PrivateMode privacyOf(const CoreEntity& core);            // never undecided
bool mayVisit(const Game& game, const CoreEntity& core);  // the player who asks
