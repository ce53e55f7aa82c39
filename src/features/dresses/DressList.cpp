#include "features/dresses/DressList.h"

#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/records/DressData.h"
#include "core/tables/CharaDressHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/draw/Text.h"
#include "farm/characters/Character.h"
#include "farm/characters/CharacterManager.h"
#include "features/dresses/CharaDressDataManager.h"
#include "features/dresses/UiCharaDressPresentPopup.h"
#include "features/dresses/UiDressUpDetailsPanel.h"
#include "features/dresses/UiDressupItemIcon.h"
#include "features/inventory/ThingPanels.h"
#include "ui/controls/BadgeCount.h"
#include "ui/lists/ScrollGroupContentManager.h"

COMPONENT(DressList, Component)
FIELDS(DressList, list, panels, dressIcon, lockedDressIcon, detailsPanel, lockedDetailsPanel, category,
       friends, presentButton, numDressUpLimitedPresentBadgeCount)
HANDLERS(DressList, OnCharaDressPresentButtonClicked, OnFriendClick, OnEventAddToUICharaDress, Refill)

Handle<DressList> DressList::instance;

static std::int64_t now() { return CommonUtil::DeviceTime(); }

void DressList::OnCreated() {
    instance = this;
    for (int chara = 1; chara <= friends.size(); ++chara) DressFriend(chara);
    RefreshPresentBadge();
    Refill();
}

void DressList::OnStarted() { start(Watch()); }

Routine DressList::Watch() {
    for (;; co_await seconds(5)) RefreshPresentBadge();
}

// ---- Cards
void DressList::Refill() {
    panels->Close(false);
    for (Band band : {AVAILABLE, LOCKED}) list->DestroyObjects(band);
    for (const Ref<CharaDress>& dress : UserDataManager::GetAllAvailableCharaDresses(now()))
        if (!dress->is_default_dress) AddDressUpItemIcon(AVAILABLE, dress->id);
    for (const Ref<CharaDress>& dress : UserDataManager::GetPurchasableDontHaveAllDresses(now()))
        if (!UserDataManager::IsRentingCharaDress(dress->id, now())) AddDressUpItemIcon(LOCKED, dress->id);
    ShowOnlyChosen();
}

void DressList::AddDressUpItemIcon(Band band, int charaDressId) {
    auto icon = instantiate(band == LOCKED ? lockedDressIcon : dressIcon, list->content());
    icon->object.name = "dressIcon_" + std::to_string(charaDressId);
    icon->Init(charaDressId, band == LOCKED);
    icon->SetCheckVisible(UserDataManager::IsBeingWornCharaDress(charaDressId));
    icon->SetRentalImageVisible(UserDataManager::IsRentingCharaDress(charaDressId, now()));
    icon->SetOnClickHandler({this, [this, icon](int id) { ShowDetailsPanel(icon->object, id); }});
    list->AddObjectAtIndex(band, icon->object);
}

// ---- The characters
void DressList::OnFriendClick(int charaId) {
    panels->Close(false);
    dressUpItemFilterType = charaId == dressUpItemFilterType ? 0 : charaId;
    if (dressUpItemFilterType) friends[charaId - 1]->play("hop", 1);
    ShowOnlyChosen();
    list->ScrollToTop();
}

void DressList::ShowOnlyChosen() {
    static const char* const names[] = {"all", "bramblo", "peepwick", "minzeli", "hazelmote"};
    constexpr float PALE = 0.45f;
    int chosen = dressUpItemFilterType;
    for (int chara = 1; chara <= friends.size(); ++chara)
        friends[chara - 1]->color.a = !chosen || chara == chosen ? 1 : PALE;
    category->text =
        LocalizeHolder::INSTANCE->GetText(std::string("menu_item_label_category_") + names[chosen]);
    list->ShowOnlyObjectsThatPass([chosen](const Object& card) {
        return !chosen || card.get<UiDressupItemIcon>()->CharaID() == chosen;
    });
}

void DressList::DressFriend(int charaId) {
    friends[charaId - 1]->skin = "dress_" + std::to_string(UserDataManager::GetSelectedCharaDressOf(charaId));
}

void DressList::RefreshCharaDressDisplayStateOf(int charaId) {
    if (auto farm = CharacterManager::Instance)
        for (auto& character : farm->GetCharacterList())
            if (character->GetCharacterId() == charaId) character->ResetCharaDressWithCurrentCharaDress();
    DressFriend(charaId);
    friends[charaId - 1]->play("hop", 1);
    Refill();
}

// ---- What can be done with a dress
void DressList::ShowDetailsPanel(const Handle<Object>& card, int charaDressId) {
    bool canWear = UserDataManager::IsAvailableCharaDress(charaDressId, now());
    panels->Open<UiDressUpDetailsPanel>(
        canWear ? detailsPanel : lockedDetailsPanel, card,
        [this, charaDressId](UiDressUpDetailsPanel& panel) {
            panel.Init(charaDressId, {this, [this, charaDressId] { WearOrTakeOff(charaDressId); }});
        });
}

void DressList::WearOrTakeOff(int charaDressId) {
    Ref<CharaDress> dress = CharaDressHolder::INSTANCE->FindById(charaDressId);
    bool isWorn = UserDataManager::IsBeingWornCharaDress(charaDressId);
    if (!isWorn && !UserDataManager::IsAvailableCharaDress(charaDressId, now()))
        return void(start(OfferAgain(charaDressId)));
    if (isWorn) dress = CharaDressHolder::INSTANCE->FindDefaultCharaDressOf(dress->chara_id);
    CharaDressDataManager::Wear(dress->id);
}

// The rental ended while the panel was open: shows the panel that offers the dress again.
Routine DressList::OfferAgain(int charaDressId) {
    Refill();
    co_await nextFrame();  // until the new cards are laid out
    for (const Handle<UiDressupItemIcon>& card : list->content()->all<UiDressupItemIcon>())
        if (card->charaDressId() == charaDressId) co_return ShowDetailsPanel(card->object, charaDressId);
}

void DressList::RefreshPresentBadge() {
    bool hasPresent = UserDataManager::GetEnabledDressPresents(now()).size();
    numDressUpLimitedPresentBadgeCount->SetCount(hasPresent);
    presentButton->show(hasPresent);
}
void DressList::OnCharaDressPresentButtonClicked() {
    auto presents = UserDataManager::GetEnabledDressPresents(now());
    if (presents.size()) UiCharaDressPresentPopup::Open(presents);
}
