#include "features/production/FarmRowItem.h"

#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "features/items/UiItemIcon.h"
#include "ui/controls/DragIcon.h"

COMPONENT(FarmRowItem, Component)
FIELDS(FarmRowItem, itemIcon, around)

Handle<DragIcon> FarmRowItem::Lift(const Handle<DragIcon>& dragIcon) {
    ShowPictures(false);
    return DragIcon::Lift(dragIcon, itemIcon->object, itemIcon->iconImage->sprite);
}
void FarmRowItem::PutBack() {
    itemIcon->OnPointerUp();
    ShowPictures(true);
}
void FarmRowItem::ShowPictures(bool on) {
    itemIcon->SetHideIcon(!on);
    for (const Handle<Drawing>& each : around) each->enable(on);
}
