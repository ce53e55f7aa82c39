#include "features/story/StoryFader.h"

#include "engine/base/Fields.h"
#include "features/story/EventManager.h"
#include "ui/motion/UiScreenFader.h"

COMPONENT(StoryFader, Component)

void StoryFader::OnCreated() {
    if (auto runner = EventManager::Instance()) runner->SetScreenFader(object.get<UiScreenFader>());
}
