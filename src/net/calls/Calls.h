#pragma once

#include "core/GameData.h"
#include "net/NetworkManager.h"
#include "net/offline/DummyNetworkManager.h"
#include "net/services/Attribution.h"

// Shared by the files of this folder. Some of their calls, such as GetCardList, aren't made by the game,
// since a login brings the whole state.

// The state of the player on this device.
inline GameData& own() { return *GameData::INSTANCE; }
