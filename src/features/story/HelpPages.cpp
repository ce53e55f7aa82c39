#include "features/story/HelpPages.h"

#include "engine/base/Fields.h"
#include "features/story/StoryPopups.h"

COMPONENT(HelpPages, Component)
FIELDS(HelpPages, group)
HANDLERS(HelpPages, Open)

void HelpPages::Open() { StoryPopups::CreateInitHelpPopup(group); }
