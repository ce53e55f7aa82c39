#include "features/orders/UiPresentDetailsPanelPopup.h"

#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/scene/Tween.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiPresentDetailsPanelPopup, Component)
FIELDS(UiPresentDetailsPanelPopup, panelTargetParent, caret, present, panel)

void UiPresentDetailsPanelPopup::Init(Handle<Image> touched, const UiPresentDetailsPanel::InitData& data) {
    constexpr float CORNER = 86;  // the panel's tip can't be nearer to its sides
    panel->Init(data);
    target = touched;
    target->enable(false);
    present->sprite = target->sprite;

    Vec2 from = target->object.center();
    Object& window = panel->object;
    Rect sides{window.toWorld(window.rect().min), window.rect().size};
    float x = std::clamp(from.x, sides.min.x + CORNER, sides.min.x + sides.size.x - CORNER);
    panelTargetParent->moveWorld({x, panelTargetParent->world().y});
    caret->moveWorld({x, caret->world().y});

    Object& moving = present->object;
    float size = target->object.rect().size.x / moving.rect().size.x;
    moving.moveWorld(from);
    moving.scale = {size, size};
    tween().to(moving, &Object::position, {0, 0}, 0.2f).with(moving, &Object::scale, {1, 1}, 0.2f);
}

void UiPresentDetailsPanelPopup::Close() { object.get<UiPopupScript>()->Close(); }

void UiPresentDetailsPanelPopup::OnDisabled() {
    if (target) target->enable();
}
