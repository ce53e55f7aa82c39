#pragma once

#include "net/NetworkManager.h"

// Works on the farm as the game does: changes the player's state at once, then tells the server.
struct Farmer {
    static constexpr int STRAWBERRY = 10101, MILK = 30101, FLOWERS = 3000200;

    NetworkManager& network;
    void Place(int decoId, int x, int y) const;
    void Move(int fromX, int fromY, int toX, int toY) const;
    void PutAway(int x, int y) const;
    void Plant(int x, int y, int itemId = STRAWBERRY) const;
    void Harvest(int x, int y) const;

    void FeedCow(int x, int y) const;
    void CollectMilk(int x, int y) const;
    void Deliver(int order, const NetworkCallback& callback) const;
    void RaiseLevel(const NetworkCallback& callback) const;
};
