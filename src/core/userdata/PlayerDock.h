#pragma once

enum class DockLoadMethod : int;
struct ShipItem;

// Ships, the player's and those of friends. See UserDataManager.
class PlayerDock {
public:
    // Spends what it costs to fill the compartment by this method, and gives the experience for it. Returns
    // how much experience was really added.
    static int PayForCompartment(const ShipItem& compartment, DockLoadMethod method);
    static bool IsLevelForSecondShip(int level);
    static int GetSecondShipLevel();
    static int GetSecondShipCost();  // in coins
};
