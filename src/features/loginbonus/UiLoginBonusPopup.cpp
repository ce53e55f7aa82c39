#include "features/loginbonus/UiLoginBonusPopup.h"

#include "app/SpriteDirectory.h"
#include "core/GameData.h"
#include "core/ItemSale.h"
#include "core/LoginBonusPresent.h"
#include "core/UserDataManager.h"
#include "core/records/LoginBonusData.h"
#include "core/records/PresentBoxItem.h"
#include "core/tables/LoginBonusTypeHolder.h"
#include "engine/base/DateTime.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "features/loginbonus/LoginBonusItemSlot.h"
#include "features/loginbonus/LoginBonusManager.h"
#include "features/loginbonus/UiLoginBonusGetPopup.h"
#include "net/wire/LoginBonusApi.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PresentRewards.h"

COMPONENT(UiLoginBonusPopup, Component)
FIELDS(UiLoginBonusPopup, topImage, backgroundImage, titleRibbon, titleText, periodText, popupWindow,
       upperLoginBonusItemSlots, lowerLoginBonusItemSlots, loginBonusItemSlotTemplate)
HANDLERS(UiLoginBonusPopup, OnBtnOkClickInternal)

// ---- What it looks like
static std::string inJapan(std::int64_t time) {
    return utcDate(time + CommonUtil::JST_OFFSET).text("M/d HH:mm");
}

void UiLoginBonusPopup::Init(const LoginBonus& calendar) {
    loginBonusId = calendar.id;
    ShowSkin(calendar.headerID);
    titleText->text = calendar.GetTitle(UserDataManager::GetLang());
    periodText->object.show(!calendar.isDateInvisible);
    periodText->text = inJapan(calendar.startTime) + " ~ " + inJapan(calendar.endTime - 1) + " (JST)";
    ShowDays(calendar);
}

void UiLoginBonusPopup::ShowSkin(int headerId) {
    Ref<LoginBonusType> look = LoginBonusTypeHolder::INSTANCE->FindById(headerId);
    if (!look) look = make<LoginBonusType>(headerId, 1);
    auto picture = [&look](SpriteGroupType type) {
        return SpriteDirectory::Instance()->GetGroupSprite(type, look->skin_id);
    };
    backgroundImage->sprite = picture(SpriteGroupType::LOGIN_BONUS_BG);
    topImage->sprite = picture(SpriteGroupType::LOGIN_BONUS_TOP);
    titleRibbon->sprite = picture(SpriteGroupType::LOGIN_BONUS_RIBBON);
    backgroundImage->object.position.y += float(look->bg_img_offset_y);
    topImage->object.position.y += float(look->top_img_offset_y);
}

// More than five days stand in two rows.
void UiLoginBonusPopup::ShowDays(const LoginBonus& calendar) {
    constexpr int MAX_ROW_PER_SLOTS = 5;  // slots in a row
    int days = calendar.items.size(), inUpperRow = days > MAX_ROW_PER_SLOTS ? (days + 1) / 2 : days;
    for (int i = 0; i < days; ++i) {
        auto slot = instantiate(loginBonusItemSlotTemplate,
                                i < inUpperRow ? upperLoginBonusItemSlots : lowerLoginBonusItemSlots);
        slot->Init(calendar.items[i], i < calendar.receivedCount, i == calendar.receivedCount);
        if (i == calendar.receivedCount) todaysSlot = slot;
    }
    lowerLoginBonusItemSlots->show(days > inUpperRow);
}

// ---- Receiving
void UiLoginBonusPopup::OnBtnOkClickInternal() {
    if (!receiving.running() && !object.get<UiPopupScript>()->IsClosing()) receiving = start(Receive());
}

Routine UiLoginBonusPopup::Receive() {
    std::int64_t at = offered.OfTaking();
    Ref<LoginBonus> calendar = GameData::INSTANCE->loginBonusData->FindById(loginBonusId);
    if (!calendar || !calendar->IsReceivable(at)) {  // it is over by now
        object.get<UiPopupScript>()->Close();
        co_return;
    }
    const char* const key = "loginbonusreceivekey";
    InputBlock block(key, BlockLayer::Type::None);  // no loading display, which would cover the stamp
    Ref<LoginBonusItem> present = calendar->GetNextItem();
    LoginBonusItemTransformData instead = LoginBonusPresent::CalcItemTransformData(*present);
    auto reply = LoginBonusManager::ReceiveLoginBonus(calendar, at);
    int receivedCount = calendar->receivedCount;
    co_await todaysSlot->Stamp();
    if (!reply.over()) block = InputBlock(key);  // now with a loading display
    co_await reply;
    if (!reply.ok()) {
        popupWindow->hide();
        co_return;
    }
    List<Ref<PresentBoxItem>> boxItems = reply->rewardBoxItems;
    if (boxItems && boxItems.size()) {
        UserDataManager::AddOpenedBox(boxItems);
    }
    LoginBonusManager::ProceedLocalLoginBonusData(loginBonusId, receivedCount, at);
    LoginBonusManager::ResetLoginBonusNotification();
    co_await block.ReleaseAndWait();

    Ref<LoginBonusItem> next =
        calendar->CalcRemainingBonusReceivableDayCount() ? calendar->GetNextItem() : nullptr;
    auto popups = PopupManager::Instance();
    popups->CreatePopup<UiLoginBonusGetPopup>(true)->Init(
        present, instead, next, !calendar->GetNextItem(), calendar->GetTitle(UserDataManager::GetLang()),
        {popups, [present, boxItems, instead] { ShowReward(present, boxItems, instead); }});
    object.get<UiPopupScript>()->Close();
}

void UiLoginBonusPopup::ShowReward(const Ref<LoginBonusItem>& present,
                                   const List<Ref<PresentBoxItem>>& boxItems,
                                   const LoginBonusItemTransformData& instead) {
    constexpr int FROM_CALENDAR = -3;  // a presentId for a box that isn't from the order page
    if (boxItems && boxItems.size()) {
        PresentRewards::ShowOpenPresentAnimation(
            FROM_CALENDAR, present->presentCode, boxItems, false,
            [](int) { LoginBonusManager::ShowLoginBonusPopupIfBonusExists(true); });
        return;
    }
    List<MoveIconData> icons;
    auto add = [&icons](PresentType type, int code, int amount) {
        if (amount) icons.add(PresentRewards::CreateMoveIconData(type, code, amount, false));
    };
    if (!present->IsPresentBoxLoginBonus())
        add(present->presentType, present->presentCode, present->presentAmount - instead.soldItemCount);
    add(PresentType::COIN, 0, instead.coin);
    add(PresentType::ITEM, ItemSale::CouponId(), instead.couponCount);
    add(PresentType::XP, 0, instead.xp);
    MoveIconLayer::Instance()->MoveIcon(icons);
    LoginBonusManager::ShowLoginBonusPopupIfBonusExists(true);
}
