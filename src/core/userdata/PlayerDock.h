#pragma once

enum class DockLoadMethod : int;
struct ShipItem;

// Ships, the player's and those of friends. See UserDataManager.
class PlayerDock {
public:
    // Spends what fills the compartment in that way, and gives the experience for it: so much was really
    // added.
    static int PayForCompartment(const ShipItem& compartment, DockLoadMethod method);
    static bool IsLevelForSecondShip(int level);
    static int GetSecondShipLevel();
    static int GetSecondShipCost();  // in coins
};
