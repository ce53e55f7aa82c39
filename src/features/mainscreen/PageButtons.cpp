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
    moving.stop();
    moving = tween();
    MoveHill(selected);
    for (int i = 0; i < buttons.size(); ++i) SetMenuButtonPositionScale(i, i == selected);
    if (isFirst) moving.finish();
}

void PageButtons::SetMenuButtonPositionScale(int index, bool isSelected) {
    constexpr float SECONDS = 0.15f;
    Handle<Object> button = buttons[index];
    moving.with(button, &Object::scale, isSelected ? SELECTED_SCALE : BASE_SCALE, SECONDS)
        .with(button, &Object::position, onlyY(isSelected ? SELECTED_POSITION : BASE_POSITION), SECONDS);
    auto name = button->below<Text>();
    name->color = isSelected ? selectedNameColor : nameColor;
    name->font = isSelected ? selectedNameFont : nameFont;
}

void PageButtons::MoveHill(int to) {
    constexpr float SECONDS = 0.3f, HOP = 34;
    auto hop = [bird = chick, from = chick->position, way = chickPlaces[to] - chick->position](float part) {
        float up = std::abs(std::sin(part * 2 * std::numbers::pi_v<float>));
        bird->position = from + way * part + Vec2{0, up * HOP};
    };
    moving.to(hill, &Object::position, hillPlaces[to], SECONDS)
        .ease(Ease::OutCubic)
        .runWith(chick, SECONDS * 1.4f, hop)
        .ease(Ease::Linear);
}
