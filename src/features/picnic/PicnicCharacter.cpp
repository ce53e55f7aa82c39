#include "features/picnic/PicnicCharacter.h"

#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/CountDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/PicnicEntity.h"
#include "core/tables/PicnicEventTypeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "features/items/CanPay.h"
#include "features/picnic/PicnicLook.h"
#include "features/picnic/UiPicnicEventDeliverPopup.h"
#include "features/picnic/UiPicnicEventPopup.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/UiTextCountTotal.h"

COMPONENT(PicnicCharacter, Component)
FIELDS(PicnicCharacter, charaId, beforeObjects, afterObjects, beforeSprite, afterSprite, itemIcon,
       uiTextCount, checkSprite)
HANDLERS(PicnicCharacter, OnCharacterTap)

void PicnicCharacter::Init() {
    object.show(FindOrder());
    if (!picnicOrder) return;
    beforeSprite->sprite = PicnicLook::Guest(charaId, false);
    afterSprite->sprite = PicnicLook::Guest(charaId, true);
    TakePlace();
    RefreshCharacterState();
}

Handle<UiPicnicEventPopup> PicnicCharacter::Picnic() const { return object.above<UiPicnicEventPopup>(); }

void PicnicCharacter::TakePlace() {
    Ref<PicnicEventType> type = UserDataManager::GetPicnicEventType();
    List<float> offset = type ? type->GetCharaOffset(charaId) : List<float>(nullptr);
    if (offset && offset.size() >= 2) object.position += Vec2{offset[0], offset[1]};
}

bool PicnicCharacter::FindOrder() {
    List<Ref<PicnicOrder>> orders = UserDataManager::GetPicnicOrders();
    Ref<PicnicOrder> own;
    if (orders) own = orders.find([this](const Ref<PicnicOrder>& each) { return each->charaId == charaId; });
    if (own) picnicOrder = own;
    return bool(own);
}

// No character has a wish once all rewards are won.
void PicnicCharacter::RefreshCharacterState() {
    isServed = picnicOrder->isDelivered || !UserDataManager::GetNextPicnicReward();
    for (const Handle<Object>& each : beforeObjects) each->show(!isServed);
    for (const Handle<Object>& each : afterObjects) each->show(isServed);
    object.get<UiButton>()->interactable = !isServed;
    SetDeliverItem();
}

void PicnicCharacter::SetDeliverItem() {
    if (!picnicOrder || picnicOrder->isDelivered) return;
    int held = CountDirectory::GetItemCount(picnicOrder->itemId);
    itemIcon->sprite =
        SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::ITEM, picnicOrder->itemId);
    uiTextCount->SetCountTotal(float(held), picnicOrder->itemAmount);
    checkSprite->show(held >= picnicOrder->itemAmount);
}

// ---- What the player does
void PicnicCharacter::OnCharacterTap() {
    if (picnicOrder->isDelivered || IsOver()) return;
    CompleteFade();  // if the wish is just changing, the player sees the new one
    PopupManager::Instance()->CreatePopup<UiPicnicEventDeliverPopup>(true)->Init(
        picnicOrder, {this, &PicnicCharacter::Deliver}, {this, &PicnicCharacter::Reload});
}

// The picnic may end while the player thinks about buying what is missing, or while a video runs.
static bool isOn() { return UserDataManager::IsPicnicTakingDeliveries(CommonUtil::DeviceTime()); }
bool PicnicCharacter::IsOver() const {
    if (isOn()) return false;
    Picnic()->TellThatItIsOver();
    return true;
}
void PicnicCharacter::Deliver() {
    if (IsOver()) return;
    Map<int, int> wished;
    wished.set(picnicOrder->itemId, picnicOrder->itemAmount);
    if (picnicOrder->isDelivered || !canPay(wished, 0, {this, &PicnicCharacter::Deliver}, &isOn)) return;
    if (UserDataManager::UseItem(picnicOrder->itemId, picnicOrder->itemAmount)) Picnic()->Deliver(this);
}
void PicnicCharacter::Reload() {
    if (!IsOver()) Picnic()->Reload(this);
}

// ---- Changes
void PicnicCharacter::Fade() {
    auto canvas = object.get<Canvas>();
    fadeSequence.finish();
    fadeSequence = tween()
                       .to(canvas, &Canvas::alpha, 0, 1)
                       .call({this, &PicnicCharacter::RefreshCharacterState})
                       .to(canvas, &Canvas::alpha, 1, 1);
}
bool PicnicCharacter::ClearState() {
    if (!FindOrder()) return false;
    if (!object.shown()) Init();  // the character had no wish before
    Fade();
    return true;
}
bool PicnicCharacter::CompleteFade() {
    if (!IsFading()) return false;
    fadeSequence.finish();
    return true;
}
