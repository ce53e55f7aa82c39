#include "ui/controls/DragIcon.h"

#include "engine/base/Fields.h"
#include "engine/draw/DrawnScene.h"
#include "engine/draw/Image.h"
#include "engine/scene/Templates.h"
#include "ui/layout/PageOf.h"

COMPONENT(DragIcon, Component)
FIELDS(DragIcon, itemIcon)

Handle<DragIcon> DragIcon::Lift(const Handle<DragIcon>& dragIcon, const Object& from,
                                const Ref<Sprite>& sprite, Color color) {
    Handle<DragIcon> lifted = instantiate(dragIcon, pageOf(from));
    lifted->itemIcon->sprite = sprite;
    lifted->itemIcon->color = color;
    lifted->object.moveWorld(from.center() + Vec2{0, lifted->object.rect().size.y / 2});
    return lifted;
}

void DragIcon::MoveTo(Vec2 screen) {
    if (auto camera = DrawnScene::current().cameraOf(object)) object.moveWorld(camera->toWorld(screen));
}
