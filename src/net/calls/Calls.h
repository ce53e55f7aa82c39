#pragma once

#include "core/GameData.h"
#include "net/NetworkManager.h"
#include "net/offline/DummyNetworkManager.h"
#include "net/services/Attribution.h"

// Shared by the files of this folder: the state of the player on this device.
inline GameData& own() { return *GameData::INSTANCE; }
