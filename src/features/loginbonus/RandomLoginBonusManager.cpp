#include "features/loginbonus/RandomLoginBonusManager.h"

#include <algorithm>

#include "app/AssetBundleManager.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/InboxPresent.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/LoginBonusData.h"
#include "core/records/PresentBoxItem.h"
#include "core/services/TutorialState.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/RandomLoginBonusHolder.h"
#include "engine/base/Random.h"
#include "engine/system/AtStart.h"
#include "features/loginbonus/UiRandomLoginBonusDrawPopup.h"
#include "features/mainscreen/AutoPopup.h"
#include "net/NetworkManager.h"
#include "net/wire/LoginBonusApi.h"
#include "ui/popups/PopupManager.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PresentRewards.h"

using Manager = RandomLoginBonusManager;

static const AtStart atStart([] {
    autoPopup(AutoPopup::RandomLoginBonus) = &Manager::ShowRandomLoginBonusStartPopupIfCanDraw;
});

bool Manager::ShowRandomLoginBonusStartPopupIfCanDraw() {
    auto popups = PopupManager::Instance();
    if (!AssetBundleManager::AreAllAssetsLoaded() || service<TutorialState>().IsTutorial() ||
        !RandomLoginBonusHolder::INSTANCE->GetTotalOddsValue() ||
        !GameData::INSTANCE->randomLoginBonusData->CanDrawRandomLoginBonus(CommonUtil::DeviceTime()) ||
        !popups->CanOpenNonInteractivePopup(true, 0, false) ||
        popups->GetPopup<UiRandomLoginBonusDrawPopup>())
        return false;
    popups->CreatePopup<UiRandomLoginBonusDrawPopup>(false);
    return true;
}

// ---- The server
Reply<RandomLoginBonusReceiveRes> Manager::ReceiveRandomLoginBonus(std::int64_t at) {
    RandomLoginBonusReceiveReq request;
    request.givenAt = at;
    auto reply = NetworkManager::Instance()->Ask(Api::RandomLoginBonusReceive, request);
    GameData::INSTANCE->randomLoginBonusData->lastBasicRewardGivenAt = at;
    return reply;
}
Reply<RandomLoginBonusAddRes> Manager::ReceiveAddBonus(const RandomLoginBonusReceiveRes& basic) {
    RandomLoginBonusAddReq request;
    request.randomLoginBonusLogID = basic.randomLoginBonusLogID;
    request.givenAt = CommonUtil::DeviceTime();
    return NetworkManager::Instance()->Ask(Api::RandomLoginBonusAdd, request);
}

// ---- Candidates
Ref<RandomLoginBonus> Manager::DrawAtRandom(const RandomLoginBonusHolder::Test& predicate) {
    const RandomLoginBonusHolder& prizes = *RandomLoginBonusHolder::INSTANCE;
    int total = std::max(prizes.GetTotalOddsValue(predicate), 1);
    return prizes.GetRandomLoginBonusFromOddsValueInTotalOddsValue(randomInt(0, total), predicate);
}
Ref<LoginBonusItem> Manager::CreateMainRandomBonusData(int slotIndex, const RandomLoginBonus& prize) {
    return make<LoginBonusItem>(slotIndex, prize.present_count, prize.present_id_in_type, prize.present_type);
}
Ref<LoginBonusItem> Manager::CreateAddRandomBonusData(int slotIndex, const RandomLoginBonus& prize) {
    return make<LoginBonusItem>(slotIndex, prize.add_present_count, prize.add_present_id_in_type,
                                prize.add_present_type);
}

// ---- The prizes
static void apply(const LoginBonusItem& prize, const RandomLoginBonusAddRes& answer) {
    if (answer.SentBonusToInbox()) {
        InboxPresent::PutPrize({prize.presentAmount, prize.presentCode, prize.presentType},
                               answer.randomLoginBonusInbox->id,
                               LocalizeHolder::INSTANCE->GetText("random_bonus_unreceived_inbox_message"));
        return UserDataManager::RefreshInboxBadge();
    }
    if (prize.IsPresentBoxLoginBonus()) {
        if (!answer.rewardBoxItems || !answer.rewardBoxItems.size()) return;
        return UserDataManager::AddOpenedBox(answer.rewardBoxItems);
    }
    UpdatedStatus unsent;  // the server has given the prize already, and needs no status
    UserDataManager::AddPresentItem(prize.presentType, prize.presentCode, prize.presentAmount, unsent, false);
}
void Manager::ApplyRandomBonusBasicBonusToData(const RandomLoginBonusReceiveRes& basic) {
    apply(*CreateMainRandomBonusData(0, *basic.GetReceivedRandomLoginBonus()), basic);
}
void Manager::ApplyRandomBonusAddBonusToData(const RandomLoginBonus& prize,
                                             const RandomLoginBonusAddRes& add) {
    apply(*CreateAddRandomBonusData(0, prize), add);
}

// Opens a box, or adds the prize to `icons`, where equal things become one.
static void celebrate(const LoginBonusItem& prize, const RandomLoginBonusAddRes& answer,
                      List<MoveIconData>& icons) {
    constexpr int FROM_THE_DRAW = -4;  // a presentId for a box that isn't from the order page
    if (answer.SentBonusToInbox()) return;
    if (prize.IsPresentBoxLoginBonus()) {
        if (answer.rewardBoxItems && answer.rewardBoxItems.size())
            PresentRewards::ShowOpenPresentAnimation(FROM_THE_DRAW, prize.presentCode, answer.rewardBoxItems,
                                                     false);
        return;
    }
    MoveIconData icon =
        PresentRewards::CreateMoveIconData(prize.presentType, prize.presentCode, prize.presentAmount, false);
    for (MoveIconData& other : icons)
        if (other.type == icon.type && other.itemId == icon.itemId) {
            other.num += icon.num;
            return;
        }
    icons.add(icon);
}
void Manager::ShowRandomLoginBonusGetEffect(const Ref<RandomLoginBonusReceiveRes>& basic,
                                            const Ref<RandomLoginBonusAddRes>& add) {
    const RandomLoginBonus& prize = *basic->GetReceivedRandomLoginBonus();
    List<MoveIconData> icons;
    celebrate(*CreateMainRandomBonusData(0, prize), *basic, icons);
    if (add) celebrate(*CreateAddRandomBonusData(0, prize), *add, icons);
    MoveIconLayer::Instance()->MoveIcon(icons);
}
