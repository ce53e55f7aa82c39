#include "features/items/UiItemIcon.h"

#include "app/SpriteDirectory.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/scene/Templates.h"
#include "features/items/IconDetails.h"
#include "ui/controls/IconCard.h"
#include "ui/layout/PageOf.h"

COMPONENT(UiItemIcon, Touchable)
FIELDS(UiItemIcon, iconType, iconImage, touchEnable)
NAMES(UiItemIcon::IconType, None, Default, ProductionItem, HusbandryItem, TreeItem, SeedItem)

void UiItemIcon::SetItemId(int id, bool setSprite) {
    if (id != itemId) DestroyPopup();
    itemId = id;
    if (setSprite) SetSprite(SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::ITEM, id));
}
void UiItemIcon::SetSprite(const Ref<Sprite>& sprite) { iconImage->sprite = sprite; }
void UiItemIcon::SetColor(Color color) { iconImage->color = color; }
void UiItemIcon::SetHideIcon(bool hide) { iconImage->enable(!hide); }

void UiItemIcon::SetIconType(IconType type) {
    iconType = type;
    RefreshTouchable();
}
void UiItemIcon::SetTouchEnable(bool enable) {
    touchEnable = enable;
    RefreshTouchable();
}
// A picture that tells nothing leaves touches to what lies behind it.
void UiItemIcon::RefreshTouchable() { iconImage->touchable = touchEnable && iconType != IconType::None; }

bool UiItemIcon::Takes(Kind kind) const { return iconImage->touchable && (kind == Down || kind == Up); }
void UiItemIcon::OnTouch(Kind kind, Pointer& pointer) {
    if (pointer.id > 0) return;  // only the first finger counts
    if (kind == Down) OnPointerDown();
    if (kind == Up) OnPointerUp();
}

void UiItemIcon::OnPointerDown() {
    static const char* const bubbles[] = {
        "",           "ItemDetails", "ProductionDetails", "FreeProductionDetails", "FreeProductionDetails",
        "SeedDetails"};
    DestroyPopup();
    if (iconType == IconType::None || !itemId) return;
    infoPopup = instantiate(findTemplate(bubbles[int(iconType)])->get<IconDetails>(), pageOf(object));
    infoPopup->SetUp(*this);
    infoPopup->object.get<IconCard>()->PointAt(object, object.rect().size.y / 2 + 25);  // beyond the finger
}

void UiItemIcon::DestroyPopup() {
    if (infoPopup) destroy(infoPopup->object);
    infoPopup = nullptr;
}
