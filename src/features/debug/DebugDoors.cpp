#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"
#include "features/debug/Witness.h"

// Adds the buttons that open the development tools to the game's own screens. Only development builds have
// this folder.
static void add(const char* tools, const char* screen, const char* place) {
    instantiate(findTemplate(tools), findTemplate(screen)->find(place));
}
static const AtStart doors([] {
    // Tests start the game more than once, but it needs each button only once. No tools while the Witness
    // runs: it would report what they give to the player as a fault of the game.
    if (hasTemplate("DebugButtons") || !Witness::File().empty()) return;
    loadTemplates(DEBUG_CONTENT);
    add("DebugTrouble", "UiForTroubledPopup", "Window/List");
    add("DebugGroup", "UiMenuArea", "View/Content");
    add("DebugButtons", "UIFarmArea", "Buttons");
    add("DebugLayer", "MainScene", "MainScreen");
});
