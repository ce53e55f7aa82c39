#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"
#include "features/debug/Witness.h"

// Puts the ways to these tools into the game's own screens. Only development builds have this folder.
static void add(const char* tools, const char* screen, const char* place) {
    instantiate(findTemplate(tools), findTemplate(screen)->find(place));
}
static const AtStart doors([] {
    if (hasTemplate("DebugButtons") || !Witness::File().empty())
        return;  // whose losses are counted gets no gifts
    loadTemplates(DEBUG_CONTENT);
    add("DebugTrouble", "UiForTroubledPopup", "Window/List");
    add("DebugGroup", "UiMenuArea", "View/Content");
    add("DebugButtons", "UIFarmArea", "Buttons");
    add("DebugLayer", "MainScene", "MainScreen");
});
