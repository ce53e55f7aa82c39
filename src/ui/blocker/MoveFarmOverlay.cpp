#include "ui/blocker/MoveFarmOverlay.h"

#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "ui/texts/FarmNameText.h"

COMPONENT(MoveFarmOverlay, Component)
FIELDS(MoveFarmOverlay, farmName)

// The ribbon grows with the name, until that is ROOM units wide.
void MoveFarmOverlay::SetFarmName(const std::string& text, Lang lang) {
    constexpr float ROOM = 420;
    farmName->object.resize({ROOM, farmName->object.rect().size.y});
    showFarmName(*farmName, text, lang);
}
