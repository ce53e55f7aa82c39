#pragma once

#include <string>

// A part of the player's state that the device keeps while the game plays offline, under a key of its own.
struct OfflineModel {
    const char* key;
    std::string (*encode)();
    void (*decode)(const std::string& kept);

    static const OfflineModel Core, Tile, Item, Deco, Tree;
};
