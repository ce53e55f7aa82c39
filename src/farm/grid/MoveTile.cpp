#include "farm/grid/MoveTile.h"

#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"

COMPONENT(MoveTile, Component)
FIELDS(MoveTile, image, possibleColor, possibleFlashingColor, impossibleColor, impossibleFlashingColor)

void MoveTile::OnCreated() { image->color = possibleColor; }
void MoveTile::SetSize(int cells) {
    constexpr float PICTURE_CELLS = 4;
    object.scale = Vec2{1, 1} * (float(cells) / PICTURE_CELLS);
}
void MoveTile::LieOver() {
    constexpr float CLEAR = 0.6f;
    auto canvas = object.get<Canvas>();
    canvas->order = Canvas::Inherit;
    canvas->alpha = CLEAR;
}
void MoveTile::SetPossible(bool isPossible) {
    if (possible == isPossible) return;
    possible = isPossible;
    flashing.stop();
    image->color = possible ? possibleColor : impossibleColor;
    if (flashes) Flash();
}
void MoveTile::FlashingStart() {
    flashes = true;
    Flash();
}
void MoveTile::Flash() {
    flashing = tween()
                   .to(image, &Drawing::color, possible ? possibleFlashingColor : impossibleFlashingColor, 1)
                   .ease(Ease::Linear)
                   .repeat(0, true);
}
