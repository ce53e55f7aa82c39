#pragma once

// How far the dock's building is. The device remembers it for the menu page.
enum class DockBuildingStateType : int {
    INVALID = -1,
    CANT_BUILD,
    UNBUILT,
    BUILDING,
    BUILDING_SELECTED,
    WAITING_TO_OPEN,
    OPEN,
    BUILDING_SOCIAL,  // on another player's farm
    WAITING_TO_OPEN_SOCIAL,
    MAX
};
