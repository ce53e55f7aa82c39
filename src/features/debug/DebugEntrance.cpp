#include "features/debug/DebugEntrance.h"

#include "engine/base/Fields.h"
#include "engine/base/Resources.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"
#include "scenes/MainScene.h"

COMPONENT(DebugEntrance, Component)
FIELDS(DebugEntrance, button)

static const AtStart atStart([] {
    if (!hasTemplate("DebugEntrance")) loadTemplates(findResource("debug/launcher.yaml").file);
    keepAcrossScenes(*instantiate(findTemplate("DebugEntrance")));
});

void DebugEntrance::OnUpdate() {
    if (!shown && MainScene::INSTANCE) shown = instantiate(button, MainScene::INSTANCE->object);
}
