#include "features/mainscreen/PageButtons.h"

#include <cmath>
#include <numbers>

#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

COMPONENT(PageButtons, Component)
FIELDS(PageButtons, buttons, hill, chick, hillPlaces, chickPlaces, nameColor, selectedNameColor, nameFont,
       selectedNameFont, onChosen)
HANDLERS(PageButtons, Choose)

void PageButtons::Select(MainPage page) {
    bool isFirst = selected < 0;
    selected = int(page);
    for (int i = 0; i < buttons.size(); ++i) SetMenuButtonPositionScale(i, i == selected);
    MoveHill(selected);
    if (isFirst) moving.finish();
}

void PageButtons::SetMenuButtonPositionScale(int index, bool isSelected) {
    Object& button = *buttons[index];
    button.scale = isSelected ? SELECTED_SCALE : BASE_SCALE;
    button.position.y = isSelected ? SELECTED_POSITION : BASE_POSITION;
    auto name = button.below<Text>();
    name->color = isSelected ? selectedNameColor : nameColor;
    name->font = isSelected ? selectedNameFont : nameFont;
}

void PageButtons::MoveHill(int to) {
    constexpr float SECONDS = 0.3f, HOP = 34;
    Vec2 from = chick->position, way = chickPlaces[to] - from;
    moving.stop();
    moving = tween()
                 .to(hill, &Object::position, hillPlaces[to], SECONDS)
                 .ease(Ease::OutCubic)
                 .runWith(chick, SECONDS * 1.4f,
                          [chick = chick, from, way](float part) {
                              float up = std::abs(std::sin(part * 2 * std::numbers::pi_v<float>));
                              chick->position = from + way * part + Vec2{0, up * HOP};
                          })
                 .ease(Ease::Linear);
}
