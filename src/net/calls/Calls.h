#pragma once

#include "core/GameData.h"
#include "net/NetworkManager.h"
#include "net/offline/DummyNetworkManager.h"
#include "net/services/Attribution.h"

// What the files of this folder share.

inline GameData& own() { return *GameData::INSTANCE; }
