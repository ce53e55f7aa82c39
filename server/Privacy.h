#pragma once

enum class PrivateMode : int;
struct CoreEntity;
struct Game;

PrivateMode privacyOf(const CoreEntity& core);            // EVERYBODY if the player hasn't chosen
bool mayVisit(const Game& game, const CoreEntity& core);  // whether game.playerId may visit that farm
