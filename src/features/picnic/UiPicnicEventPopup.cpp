#include "features/picnic/UiPicnicEventPopup.h"

#include "app/BGMManager.h"
#include "app/BackListener.h"
#include "app/SEManager.h"
#include "core/CommonUtil.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/PicnicEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/PicnicEventTypeHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/mainscreen/LevelUpPopup.h"
#include "features/picnic/PicnicCharacter.h"
#include "features/picnic/PicnicLook.h"
#include "features/picnic/PicnicRewards.h"
#include "features/picnic/UiPicnicBonusContentsPopup.h"
#include "features/picnic/UiPicnicEventRewardsPopup.h"
#include "features/picnic/UiPicnicPointGauge.h"
#include "features/story/StoryPopups.h"
#include "net/NetworkManager.h"
#include "net/wire/EventApi.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PresentRewards.h"
#include "ui/texts/UiTextTime.h"

COMPONENT(UiPicnicEventPopup, Component)
FIELDS(UiPicnicEventPopup, characters, textTime, bgSprite, pointGauge, pointMessageText, btnBonusList,
       blocker)
HANDLERS(UiPicnicEventPopup, ShowRewardPopup, OnBtnOpenBonusList, OpenHelpPopup, OnBlockerClicked,
         OnAddToUIItemCount)

static constexpr const char* PICNIC_DELIVER_KEY = "picnicdeiverkey";

// ---- Looks
void UiPicnicEventPopup::OnCreated() {
    if (Ref<Picnic> current = UserDataManager::GetCurrentPicnicData()) picnicId = current->id;
    Ref<PicnicEventType> picnic = UserDataManager::GetPicnicEventType();
    btnBonusList->show(picnic && (picnic->bonus_point_decos.size() || picnic->bonus_point_dresses.size()));
    object.get<UiPopupScript>()->SetTitle(UserDataManager::GetPicnicEventName());
    bgSprite->sprite = PicnicLook::Background();
    for (const Handle<PicnicCharacter>& each : characters) each->Init();
    pointGauge->Init();
    UpdatePointMessageText();
    BGMManager::Instance()->Play(BGM_TRACK::SUB);
    object.get<UiPopupScript>()->onCloseEvent.add([] { BGMManager::Instance()->Play(BGM_TRACK::MAIN); });
}

bool UiPicnicEventPopup::HasEnded() const {
    Ref<Picnic> current = UserDataManager::GetCurrentPicnicData();
    return !current || current->id != picnicId || !UserDataManager::GetPicnicOrderCount();
}

void UiPicnicEventPopup::OnUpdate() { textTime->SetTimeAmount(UserDataManager::GetPicnicRemainingTime()); }
void UiPicnicEventPopup::OnAddToUIItemCount(int, int) {
    for (const Handle<PicnicCharacter>& each : characters) each->SetDeliverItem();
}
void UiPicnicEventPopup::UpdatePointMessageText() {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    pointMessageText->text =
        UserDataManager::GetNextPicnicReward()
            ? texts.GetText("popup_picnic_mes_desc2", UserDataManager::GetNextPicnicPoint())
            : texts.GetText("picnic_all_happy");
}

// ---- Buttons
void UiPicnicEventPopup::ShowRewardPopup() {
    PopupManager::Instance()->CreatePopup<UiPicnicEventRewardsPopup>(true);
}
void UiPicnicEventPopup::OnBtnOpenBonusList() {
    PopupManager::Instance()->CreatePopup<UiPicnicBonusContentsPopup>(true);
}
void UiPicnicEventPopup::OpenHelpPopup() {
    StoryPopups::CreateHelpPopupOfStory(setting("picnic_help_event_group_id"));
}
void UiPicnicEventPopup::TellThatItIsOver() {
    auto popup =
        PopupManager::Instance()->CreateOkPopup({this, [this] { object.get<UiPopupScript>()->Close(); }});
    popup->SetBodyTextFromKey("popup_picnic_event_close");
    popup->SetButtonText(LocalizeHolder::INSTANCE->GetText("common_close"));
}

// ---- Serving
static Reply<PicnicEventDeliverRes> report(const PicnicOrder& order, UpdatedStatus& status) {
    PicnicEventDeliverReq request;
    status.UpdateItem(order.itemId);
    request.charaId = order.charaId;
    request.updatedStatus = status.ConvertToHash();
    return NetworkManager::Instance()->PicnicEventDeliver(request);
}

void UiPicnicEventPopup::Deliver(const Handle<PicnicCharacter>& to) {
    Ref<PicnicOrder> order = UserDataManager::PicnicDeliver(to->charaId);
    MoveIconData experience = PresentRewards::CreateMoveIconData(PresentType::XP, 0, order->xp, false);
    experience.startPosition = to->object.center();
    UserDataManager::AddExp(order->xp);
    MoveIconLayer::Instance()->MoveIcon({experience});
    if (UserDataManager::IsPicnicRoundOver()) {
        start(FinishRound(to, order));
        return;
    }
    report(*order, *UpdatedStatus::Create());
    to->Fade();
}

// ---- The end of a round

// While it exists, nothing else can be done in the popup.
struct UiPicnicEventPopup::Busy {
    explicit Busy(UiPicnicEventPopup& in) : popup(&in) { popup->SetBusy(true); }
    Busy(const Busy&) = delete;
    ~Busy() {
        if (popup) popup->SetBusy(false);
    }
    Handle<UiPicnicEventPopup> popup;
};
void UiPicnicEventPopup::SetBusy(bool busy) {
    blocker->show(busy);
    object.get<BackListener>()->SetBackDisabled(busy);
}

Routine UiPicnicEventPopup::FinishRound(Handle<PicnicCharacter> last, Ref<PicnicOrder> order) {
    Busy busy(*this);
    InputBlock block(PICNIC_DELIVER_KEY);
    int points = UserDataManager::GetNextPicnicPoint();
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    List<PicnicGain> gains = UserDataManager::FinishPicnicRound(*status);
    Reply<PicnicEventDeliverRes> answer = report(*order, *status);
    co_await answer;
    if (!answer.ok()) co_return;
    ServerReply news = NetworkManager::Instance()->GetPicnicEvent({});
    co_await news;
    if (!news.ok()) co_return;
    co_await block.ReleaseAndWait();

    last->Fade();
    co_await FlyPoints(points);
    // Runs on PopupManager, so that all rewards are shown even if this popup is closed.
    if (gains.size()) co_await PopupManager::Instance()->start(showPicnicRewards(gains, answer->boxes));
    co_await BeginRound();
}

Vec2 UiPicnicEventPopup::PlaceOfPoints() const { return pointGauge->pointIcon->object.center(); }
Routine UiPicnicEventPopup::FlyPoints(int points) {
    havePointsArrived = false;
    MoveIconData icon =
        PresentRewards::CreateMoveIconData(PresentType::NONE, PicnicLook::Skin(), points, false);
    icon.type = MoveIconType::Picnic;
    icon.targetPosition = PlaceOfPoints();
    icon.dropCondition = [popup = Handle<UiPicnicEventPopup>(this)] { return !popup; };
    MoveIconLayer::Instance()->MoveIcon({icon});
    co_await until([this] { return havePointsArrived || !MoveIconLayer::Instance()->IsMoving(); });
}
void UiPicnicEventPopup::OnPicnicIconMoveEnd() {
    havePointsArrived = true;
    if (!HasEnded()) pointGauge->UpdatePoint();
}

bool UiPicnicEventPopup::IsAnybodyFading() const {
    for (const Handle<PicnicCharacter>& each : characters)
        if (each->IsFading()) return true;
    return false;
}

Routine UiPicnicEventPopup::BeginRound() {
    constexpr float BETWEEN_ROUNDS = 1;
    co_await until([this] { return !IsAnybodyFading(); });
    rest = tween().wait(BETWEEN_ROUNDS);
    co_await rest;
    if (HasEnded() || !UserDataManager::IsPicnicTakingDeliveries(CommonUtil::DeviceTime())) {
        TellThatItIsOver();
        co_return;
    }
    UpdatePointMessageText();
    pointGauge->UpdatePoint();
    // There are no new wishes once all rewards are won: then guests who have been served stay as they are.
    bool isAllWon = !UserDataManager::GetNextPicnicReward();
    for (const Handle<PicnicCharacter>& each : characters)
        if (!isAllWon || !each->IsDelivered()) each->ClearState();
    co_await until([this] { return !IsAnybodyFading(); });
    // A new level is celebrated only when no other popup is open.
    if (PopupManager::Instance()->GetPopup<LevelUpPopup>()) object.get<UiPopupScript>()->Close();
}

void UiPicnicEventPopup::OnBlockerClicked() {
    bool isHurried = false;
    for (const Handle<PicnicCharacter>& each : characters) isHurried |= each->CompleteFade();
    if (!isHurried && rest.running()) {
        rest.finish();
        isHurried = true;
    }
    if (isHurried) SEManager::Play(SE_TRACK::COMMON_OK);
}

// ---- Another wish
void UiPicnicEventPopup::Reload(const Handle<PicnicCharacter>& of) { start(FetchOtherWish(of)); }
Routine UiPicnicEventPopup::FetchOtherWish(Handle<PicnicCharacter> of) {
    Busy busy(*this);
    InputBlock block(PICNIC_DELIVER_KEY);
    ServerReply reply = NetworkManager::Instance()->PicnicEventItemReload(of->charaId);
    co_await reply;
    if (!reply.ok()) co_return;
    co_await block.ReleaseAndWait();
    of->ClearState();
}
