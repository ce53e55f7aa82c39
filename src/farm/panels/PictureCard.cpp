#include "farm/panels/PictureCard.h"

#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"

COMPONENT(PictureCard, Component)
FIELDS(PictureCard, picture, label)
HANDLERS(PictureCard, Choose)

void PictureCard::SetUp(const std::string& spriteName, const std::string& text, const Action<>& chosen) {
    picture->sprite = sprite(spriteName);
    label->text = text;
    onChosen = chosen;
}
void PictureCard::Choose() { onChosen(); }
