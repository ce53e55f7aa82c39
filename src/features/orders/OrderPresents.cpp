#include "features/orders/OrderPresents.h"

#include "app/NotificationManager.h"
#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/records/Boost.h"
#include "core/records/PresentEntity.h"
#include "core/tables/BoxHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/scene/Motion.h"
#include "engine/scene/Templates.h"
#include "features/orders/UiHeartMeter.h"
#include "features/orders/UiOrderArea.h"
#include "features/orders/UiPresentArea.h"
#include "features/orders/UiPresentButton.h"
#include "features/orders/UiPresentDetailsPanelPopup.h"
#include "net/NetworkManager.h"
#include "net/wire/OrderApi.h"
#include "ui/blocker/InputBlock.h"
#include "ui/controls/BadgeCount.h"
#include "ui/motion/UiBouncer.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/rewards/BoxOpenAnimation.h"
#include "ui/rewards/PresentRewards.h"

COMPONENT(OrderPresents, Component)
FIELDS(OrderPresents, heartMeter, imgNextPresent, slots, slotTemplate, presentArea, imageRushSticker,
       presentArrivedBadgeCount)
HANDLERS(OrderPresents, OnBtnDeliveredPresent, ClosePopup)

using NotificationType = NotificationManager::NotificationType;

static Ref<Sprite> pictureOf(int boxId) {
    return SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::PRESENT_BOX, boxId);
}

void OrderPresents::OnCreated() {
    for (int place = 0; place < PresentShelf::PLACES; ++place) {
        auto button = instantiate(slotTemplate, slots);
        button->object.name = "UiPresentButton" + (place ? " (" + std::to_string(place) + ")" : "");
        button->OnSelect.add({this, &OrderPresents::OnPresentBtnSelected});
        buttons.add(button);
    }
}

void OrderPresents::Reload() {
    shelf.Fill();
    heartMeter->SetNumHearts(UserDataManager::GetHeartCount());
    imgNextPresent->sprite = pictureOf(shelf.NextBoxId());
    ShowSlots();
}

void OrderPresents::OnStarted() {
    Reload();
    if (Ref<PresentBox> box = shelf.OnTruck())
        NotificationManager::Instance()->ReserveNotification(NotificationType::PRESENT_COMPLETE,
                                                             box->unlockEndTime);
    start(Watch());
}

// Checks what changes with time: presents arrive, and a boost may end while a popup shows its lower price.
Routine OrderPresents::Watch() {
    for (;;) {
        ShowTruck();
        bool wasDiscounted = std::exchange(isDiscounted, UserDataManager::IsBoosted(Boost::CHEAP_DELIVERIES));
        if (wasDiscounted && !isDiscounted) ClosePopup();
        imageRushSticker->show(isDiscounted);
        co_await seconds(0.5f);
    }
}

// ---- what is seen
void OrderPresents::ShowSlots() {
    for (int place = 0; place < buttons.size(); ++place) {
        Ref<PresentBox> box = UserDataManager::FindPresentBoxById(shelf.At(place));
        buttons[place]->Init(box ? box->id : PresentShelf::EMPTY, box ? pictureOf(box->boxId) : nullptr);
    }
}

void OrderPresents::ShowTruck() {
    PresentShelf::DeliveryState state = shelf.Delivery();
    presentArea->Show(state, shelf.OnTruck());
    bool hasArrived = state == PresentShelf::DeliveryState::ARRIVED;
    presentArrivedBadgeCount->SetCount(hasArrived);
    if (hasArrived && popup && popup->panel->presentId() == shelf.OnTruck()->id) ClosePopup();
    ShowHeartMeter();
}
bool OrderPresents::HasPresentArrived() const { return presentArea->hasPresentArrived(); }

// Hidden while there is no room for another present: orders bring no hearts then.
void OrderPresents::ShowHeartMeter() {
    heartMeter->object.show(shelf.CheckCanAddHearts() || shelf.IsAnyWaiting() || takingIn.running());
}

// ---- hearts
OrderPresents::Heart OrderPresents::AddHeart() {
    if (!shelf.CheckCanAddHearts()) return {};
    bool bringsPresent = shelf.AddHeartAddPresent();
    RefreshDetails();
    return {true, bringsPresent};
}

void OrderPresents::OnPresentAnswered() {
    if (NetworkManager::Instance()->offlineMode) UserDataManager::InitTutorialPresent();
    shelf.OnPresentAnswered();
    TakeInWhenReady();
}

void OrderPresents::OnHeartMoveIconArrive() {
    heartMeter->AddHeartsToMeter(1);
    TakeInWhenReady();
}

// ---- a new present takes its place
void OrderPresents::TakeInWhenReady() {
    if (!takingIn.running()) takingIn = start(TakeIn());
}

Routine OrderPresents::TakeIn() {
    while (heartMeter->isFull() && shelf.IsAnyWaiting()) {
        co_await seconds(0.4f);  // so that the full row of hearts is seen
        heartMeter->AddHeartsToMeter(-MaxDirectory::MAX_HEARTS);
        if (popup && shelf.PlaceOf(popup->panel->presentId()) >= 0) ClosePopup();
        co_await PushToTheRight();
        shelf.TakeIn();
        ShowSlots();
        ShowTruck();
        buttons[0]->imgPresent->object.hide();
        Object& next = imgNextPresent->object;
        Vec2 home = next.position;
        co_await DropNextPresent();
        buttons[0]->imgPresent->object.show();
        buttons[0]->Appear();
        imgNextPresent->sprite = pictureOf(shelf.NextBoxId());
        next.position = home;
        next.scale = {0, 0};
        co_await tween().to(next, &Object::scale, {1, 1}, 0.5f).ease(Ease::OutCubic);
        RefreshDetails();
    }
    ShowHeartMeter();
}

// Each present hops to the next place; from a full shelf, the last one hops onto the truck.
Tween OrderPresents::PushToTheRight() {
    constexpr float HOP = 0.4f;
    Tween last = tween();
    for (int place = 0; place < shelf.CountToPush(); ++place) {
        buttons[place]->bouncer->StopBouncing();
        Object& present = buttons[place]->imgPresent->object;
        Vec2 next = present.position + Vec2{buttons[place]->object.rect().size.x, 0};
        last = tween()
                   .to(present, &Object::position, onlyX(next.x), HOP)
                   .runWith(present, HOP, hops(present, 24))
                   .ease(Ease::Linear);
    }
    return last;
}

// The box behind the hearts swells and flies to the first place.
Tween OrderPresents::DropNextPresent() {
    Object& next = imgNextPresent->object;
    Vec2 home = next.position, way = buttons[0]->object.center() - next.center();
    float size = buttons[0]->imgPresent->object.rect().size.x / next.rect().size.x;
    return tween()
        .to(next, &Object::position, home + Vec2{0, 10}, 0.5f)
        .to(next, &Object::scale, {1.5f, 1.5f}, 0.15f)
        .to(next, &Object::scale, {1, 1}, 0.15f)
        .to(next, &Object::position, home + way, 0.5f)
        .ease(Ease::InQuad)
        .with(next, &Object::scale, {size, size}, 0.5f);
}

// ---- a look into a present
void OrderPresents::OnPresentBtnSelected(int presentId) {
    if (int place = shelf.PlaceOf(presentId); place >= 0) ShowDetails(presentId, buttons[place]->imgPresent);
}

void OrderPresents::OnBtnDeliveredPresent() {
    Ref<PresentBox> box = shelf.OnTruck();
    if (!box || beingOpened.running()) return;
    if (box->HasDeliveryEnded())
        Open(box->id, false);
    else
        ShowDetails(box->id, presentArea->imgDeliveryPresent);
}

void OrderPresents::ShowDetails(int presentId, Handle<Image> touched) {
    Ref<PresentBox> box = UserDataManager::FindPresentBoxById(presentId);
    if (!box) return;
    popup = PopupManager::Instance()->CreatePopup<UiPresentDetailsPanelPopup>(true);
    popup->Init(touched, Describe(*box));
    popup->object.get<UiPopupScript>()->onCloseEvent.add({this, [this] {
                                                              for (auto& each : buttons) each->Deselect();
                                                          }});
}

void OrderPresents::ClosePopup() {
    if (popup) popup->Close();
}

void OrderPresents::RefreshDetails() {
    if (!popup) return;
    if (Ref<PresentBox> box = UserDataManager::FindPresentBoxById(popup->panel->presentId()))
        popup->panel->Init(Describe(*box));
}

UiPresentDetailsPanel::InitData OrderPresents::Describe(const PresentBox& box) {
    using State = UiPresentDetailsPanel::State;
    UiPresentDetailsPanel::InitData data;
    int id = data.presentId = box.id;
    data.boxId = box.boxId;
    data.minCoin = box.coinMin;
    data.maxCoin = box.coinMax;
    if (box.items)  // only the tutorial's box has known contents
        for (const Ref<PresentBoxItem>& item : box.items)
            data.decos += item->presentType == PresentType::DECO;
    data.state = shelf.PlaceOf(id) < 0 ? State::DELIVERY_PRESENT
                 : shelf.OnTruck()     ? State::STOCK_PRESENT_DELIVERING
                                       : State::STOCK_PRESENT;
    data.loading = shelf.CheckCantDeliverPresentNow(id);
    data.unlockStartTime = box.unlockStartTime;
    data.unlockTime = box.unlockEndTime;
    data.OnBtnDeliver = {this, &OrderPresents::SendOff};

    TimeShorten::ShortenData& now = data.getNowBtnInitData.shortenData;
    Ref<Box> kind = BoxHolder::INSTANCE->FindById(box.boxId);
    now.unlockTime = box.unlockEndTime;
    now.unlockTimeNotSet = !box.HasDeliveryStarted();
    now.numSecondsToUnlock = NetworkManager::Instance()->offlineMode
                                 ? UserDataManager::TutorialDeliverySeconds()
                             : kind ? kind->hour * 3600
                                    : 0;
    now.specialCostCalculator = [](int jewels) {
        return UserDataManager::CalcPresentDeliveryCost(jewels, CommonUtil::DeviceTime());
    };
    now.CheckCanDoUnlock = [this, id] { return !shelf.CheckCantDeliverPresentNow(id); };
    now.SetUnlocked = {this, [this, id](int, std::int64_t at, int) { Hurry(id, at); }};
    now.PostUnlock = {this, [this, id] { Open(id, true); }};
    data.showAsJewelDiscount = UserDataManager::IsBoosted(Boost::CHEAP_DELIVERIES);
    return data;
}

// ---- what the player does with it
void OrderPresents::SendOff(int presentId) {
    if (UserDataManager::IsThereDeliveryPresent() || shelf.CheckCantDeliverPresentNow(presentId)) return;
    ClosePopup();
    shelf.Remove(presentId);
    UserDataManager::SetPresentUnlocking(presentId,
                                         {this, [this] {
                                              UserDataManager::SetDeliveryPresentDataInvalidFlag(false);
                                              RefreshDetails();
                                          }});
    ShowSlots();
    ShowTruck();
}

// Only for the present on the truck: one on the shelf is paid for by the request that opens it.
void OrderPresents::Hurry(int presentId, std::int64_t at) {
    Ref<PresentBox> box = UserDataManager::FindPresentBoxById(presentId);
    if (!box || !box->IsDeliveringNow()) return;
    box->unlockEndTime = at;
    ShortenPresentWaitReq request;
    request.index = box->index;
    request.shortenedAt = at;
    request.isSpecialItemActive = UserDataManager::IsBoosted(Boost::CHEAP_DELIVERIES);
    NetworkManager::Instance()->ShortenPresentWait(request);
    NotificationManager::Instance()->RemoveNotification(NotificationType::PRESENT_COMPLETE);
}

void OrderPresents::Open(int presentId, bool isPaid) {
    ClosePopup();
    Ref<PresentBox> box = UserDataManager::FindPresentBoxById(presentId);
    if (box && !beingOpened.running()) beingOpened = start(DoOpen(box, isPaid));
}

Routine OrderPresents::DoOpen(Ref<PresentBox> box, bool isPaid) {
    InputBlock block(UiOrderArea::blockerKey);
    // For the present on the truck, Hurry() has told the server of the payment already.
    bool isPaidNow = isPaid && !box->IsDeliveringNow();
    OpenPresentReq request;
    request.index = box->index;
    request.isSpecialItemActive = isPaidNow && UserDataManager::IsBoosted(Boost::CHEAP_DELIVERIES);
    ServerReply reply = NetworkManager::Instance()->OpenPresent(box, request, isPaidNow);
    co_await reply;
    if (!reply.ok()) co_return;

    UserDataManager::RemovePresentData(*box);
    UserDataManager::AddOpenedBox(box->items);
    co_await block.ReleaseAndWait();
    shelf.Remove(box->id);
    ShowSlots();
    ShowTruck();
    opening = PresentRewards::ShowOpenPresentAnimation(*box, false);
}
