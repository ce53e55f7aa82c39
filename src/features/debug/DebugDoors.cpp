#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"
#include "engine/system/Options.h"

// Puts the ways to these tools into the game's own screens. Only development builds have this folder.
static void add(const char* tools, const char* screen, const char* place) {
    instantiate(findTemplate(tools), findTemplate(screen)->find(place));
}
static const AtStart doors([] {
    if (hasTemplate("DebugButtons")) return;
    loadTemplates(options().content + "/debug");
    add("DebugTrouble", "UiForTroubledPopup", "Window/List");
    add("DebugGroup", "UiMenuArea", "View/Content");
    add("DebugButtons", "UIFarmArea", "Buttons");
    add("DebugLayer", "MainScene", "MainScreen");
});
