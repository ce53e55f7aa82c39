#include "ui/blocker/MoveFarmOverlay.h"

#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "ui/texts/FarmNameText.h"

COMPONENT(MoveFarmOverlay, Component)
FIELDS(MoveFarmOverlay, farmName)

void MoveFarmOverlay::SetFarmName(const std::string& text, Lang lang) { showFarmName(*farmName, text, lang); }
