#pragma once

enum class PrivateMode : int;
struct CoreEntity;
struct ServerContext;

PrivateMode privacyOf(const CoreEntity& core);  // EVERYBODY if the player hasn't chosen
// Whether server.playerId may visit the farm to which `core` belongs.
bool mayVisit(const ServerContext& server, const CoreEntity& core);
