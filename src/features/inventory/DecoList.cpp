#include "features/inventory/DecoList.h"

#include "app/AssetBundleManager.h"
#include "core/UserDataManager.h"
#include "core/services/TutorialState.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/LotteryHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "engine/scene/Tween.h"
#include "features/inventory/ThingDealings.h"
#include "features/inventory/ThingPanels.h"
#include "features/inventory/UIItemAreaUnobtainedDecoIcon.h"
#include "features/inventory/UiDecoSortPopup.h"
#include "features/inventory/UiItemAreaDecoItemIcon.h"
#include "net/NetworkManager.h"
#include "net/wire/InventoryApi.h"
#include "ui/buttons/UiButton.h"
#include "ui/controls/BadgeCount.h"
#include "ui/lists/ScrollGroupContentManager.h"
#include "ui/popups/PopupManager.h"

COMPONENT(DecoList, Component)
FIELDS(DecoList, list, panels, decoIcon, unobtainedDecoIcon, category, sortLabel, empty, favoriteFilterButton,
       recycleFilterButton, sheet, recycleColor, numNewDecosBadgeCount, numDecosCanArrangeBadgeCount,
       onUIDecoCountChange)
HANDLERS(DecoList, OnDecoCategorySetDown, OnDecoSortButtonClicked, OnFavoriteFilterButtonClicked,
         OnRecycleFilterButtonClicked, OnEventAddToUIDecoCount, OnEventLevelUpPopupClose, OnDecoRankUp,
         OnAssetBundlesLoaded)

// Facilities are listed only while one is in stock.
static bool checkShowDecoIconInList(int decoId, int count) {
    if (!DecoHolder::INSTANCE->FindById(decoId) || isInSetting("force_hide_in_deco_list", decoId))
        return false;
    return count > 0 || isInSetting("force_show_in_deco_list", decoId) ||
           !ProductionBaseHolder::INSTANCE->FindById(decoId);
}

static int decoOf(const Object& card) { return card.get<ThingCard>()->id(); }

void DecoList::OnCreated() {
    shownCounts = ShownCounts(UserDataManager::GetDecoDict());
    for (auto [decoId, count] : UserDataManager::GetDecoDict())
        if (checkShowDecoIconInList(decoId, count)) AddObtained(decoId, count);
    AddUnobtainedDecosToDecoList();
    SortDeco(decoSortType);
    RefreshBadges();
    recycleFilterButton->object.show(UserDataManager::IsRecycleUnlocked());
}

// ---- Cards
Handle<UiItemAreaDecoItemIcon> DecoList::FindIcon(int decoId) const { return icons.get(decoId); }

void DecoList::AddObtained(int decoId, int count) {
    auto icon = instantiate(decoIcon, list->content());
    icon->object.name = "decoIcon_" + std::to_string(decoId);
    icon->Init(decoId, count, {this, &DecoList::OnDecoIconClick});
    icons.set(decoId, icon);
    list->AddObjectAtIndex(OBTAINED, icon->object);
}

void DecoList::AddUnobtained(Band band, int decoId) {
    auto icon = instantiate(unobtainedDecoIcon, list->content());
    icon->object.name = "decoIcon_" + std::to_string(decoId);
    icon->Init(decoId, band == LOTTERY_SPECIAL, {this, &DecoList::OnUnobtainedIconClick});
    list->AddObjectAtIndex(band, icon->object);
}

// Adds nothing before their pictures have been downloaded.
void DecoList::AddUnobtainedDecosToDecoList() {
    if (!AssetBundleManager::AreAllAssetsLoaded()) return;
    Set<int> fromLottery;
    for (const Ref<Lottery>& row : LotteryHolder::INSTANCE->GetUnobtainedLotteryDecosList())
        if (checkShowDecoIconInList(row->deco_id, 0) && fromLottery.add(row->deco_id))
            AddUnobtained(LOTTERY_SPECIAL, row->deco_id);
    for (const Ref<Deco>& deco : DecoHolder::INSTANCE->FindUnobtainedDecoByLevelSorted())
        if (checkShowDecoIconInList(deco->id, 0) && !fromLottery.has(deco->id))
            AddUnobtained(UNOBTAINED, deco->id);
}

void DecoList::OnAssetBundlesLoaded() {
    for (Band band : {UNOBTAINED, LOTTERY_SPECIAL}) list->DestroyObjects(band);
    for (auto [decoId, icon] : icons) icon->Init(decoId, icon->count(), {this, &DecoList::OnDecoIconClick});
    AddUnobtainedDecosToDecoList();
    SortDeco(decoSortType);
}

Handle<Object> DecoList::FindUnobtained(int decoId) const {
    for (Band band : {UNOBTAINED, LOTTERY_SPECIAL})
        for (auto& card : list->GetObjectList(band))
            if (card && decoOf(*card) == decoId) return card;
    return nullptr;
}
bool DecoList::IsFromLottery(int decoId) const {
    for (auto& card : list->GetObjectList(LOTTERY_SPECIAL))
        if (decoOf(*card) == decoId) return true;
    return false;
}

// ---- Order and filters
void DecoList::SortDeco(const DecoDisplaySortType& type) {
    panels->Close(true);
    decoSortType = type;
    for (Band band : {OBTAINED, UNOBTAINED, LOTTERY_SPECIAL}) Sort(band);
    sortLabel->text = type.GetSimpleSortNameText() + " " + type.GetDirectionText();
}
void DecoList::Sort(Band band) {
    const DecoHolder& decos = *DecoHolder::INSTANCE;
    list->Sort(band, [this, &decos](const Object& first, const Object& second) {
        return decoSortType.ComesBefore(*decos.FindById(decoOf(first)), *decos.FindById(decoOf(second)));
    });
}

void DecoList::RefreshDecoListFilter() {
    panels->Close(true);
    list->ShowOnlyObjectsThatPass([this](const Object& card) { return DecoVisible(decoOf(card)); });
    empty->text =
        LocalizeHolder::INSTANCE->GetText(IsFiltered() ? "items_nothing_passes" : "items_nothing_here");
}
bool DecoList::IsFiltered() const {
    return isFavoriteFilterOn || newDecoFilterEnabled || filteredDecoLinkCharaIds.size() || IsRecycleMode();
}
void DecoList::ShowFromTop() {
    RefreshDecoListFilter();
    list->ScrollToTop();
}

bool DecoList::DecoVisible(int decoId) const {
    const DecoHolder& decos = *DecoHolder::INSTANCE;
    Ref<Deco> deco = decos.FindById(decoId);
    if (decoCategoryFilterType && int(deco->type) != decoCategoryFilterType) return false;
    for (auto [charaId, _] : filteredDecoLinkCharaIds)
        if (!decos.FindArrangeDecos(decoId).find(
                [charaId](const Ref<Deco>& variant) { return variant->LinksChara(charaId); }))
            return false;
    if (isFavoriteFilterOn && !UserDataManager::IsFavoriteDeco(decoId)) return false;
    if (IsRecycleMode() &&
        (!decos.IsNotFacilityTypeAndNotIncludedHome(decoId) || UserDataManager::GetDecoCount(decoId) <= 0))
        return false;
    return !newDecoFilterEnabled || UserDataManager::IsDecoNew(decoId);
}

void DecoList::OnDecoCategorySetDown(int type) {
    decoCategoryFilterType = type;
    ShowCategory();
    ShowFromTop();
}
void DecoList::ShowCategory() {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    category->text = IsRecycleMode() ? texts.GetText("menu_item_label_recycle_mode")
                                     : texts.GetProducerName(decoCategoryFilterType);
}

void DecoList::OnDecoSortButtonClicked() {
    PopupManager::Instance()->CreatePopup<UiDecoSortPopup>(true)->SetUiItemArea(*this);
}

void DecoList::OnFavoriteFilterButtonClicked() {
    isFavoriteFilterOn = !isFavoriteFilterOn;
    favoriteFilterButton->ShowLikeAsPressedToggle(isFavoriteFilterOn);
    ShowFromTop();
}

// ---- Recycling
void DecoList::OnRecycleFilterButtonClicked() {
    if (IsRecycleMode())
        recycling.stop();
    else
        recycling = start(AlternateRankAndPoints());
    recycleFilterButton->ShowLikeAsPressedToggle(IsRecycleMode());
    ColorSheet(true);
    if (!IsRecycleMode()) ShowRecyclePoints(0);
    ShowCategory();
    ShowFromTop();
}

void DecoList::ColorSheet(bool isOpen) { sheet->color = isOpen && IsRecycleMode() ? recycleColor : Color{}; }

// A card has room for either its rank or its recycling points.
Routine DecoList::AlternateRankAndPoints() {
    constexpr float FADE = 0.5f, STAY = 1.5f;
    ShowRecyclePoints(1);
    for (;;) {
        co_await seconds(STAY);
        co_await tween().run(this, FADE, [this](float part) { ShowRecyclePoints(1 - part); });
        co_await seconds(STAY);
        co_await tween().run(this, FADE, [this](float part) { ShowRecyclePoints(part); });
    }
}
void DecoList::ShowRecyclePoints(float part) {
    for (auto [decoId, icon] : icons) icon->ShowRecyclePoints(IsRecycleMode(), part);
}

// ---- Touches
void DecoList::OnDecoIconClick(int decoId) {
    auto icon = FindIcon(decoId);
    if (UserDataManager::IsDecoNew(decoId)) {
        UserDataManager::RemoveDecoFromNewList(decoId);
        icon->newLabel->hide();
        RefreshBadges();
        RemoveDecoNewReq request;
        request.decoIds = {decoId};
        NetworkManager::Instance()->RemoveDecoNew(request);
    }
    ThingDealings::ShowDecoDetailsPanel(icon->object, decoId, false);
}
void DecoList::OnUnobtainedIconClick(int decoId) {
    ThingDealings::ShowDecoDetailsPanel(FindUnobtained(decoId), decoId, true);
}

// ---- Changes
void DecoList::OnEventAddToUIDecoCount(int decoId, int amount) {
    int before = GetCount(decoId);
    int count = shownCounts.Add(decoId, amount, UserDataManager::GetDecoCount(decoId));
    auto icon = FindIcon(decoId);
    bool isListed = checkShowDecoIconInList(decoId, count);
    if (icon) icon->AddToCount(count - before);
    if (bool(icon) != isListed) {
        if (isListed)
            Obtain(decoId, count);
        else
            RemoveObtained(decoId);
        Sort(OBTAINED);
        panels->PlaceAgain();
    } else if (IsRecycleMode())
        RefreshDecoListFilter();
    onUIDecoCountChange->Raise(decoId, count);
    RefreshBadges();
}

void DecoList::RemoveObtained(int decoId) {
    Handle<Object> card = FindIcon(decoId)->object;
    icons.remove(decoId);
    list->RemoveObject(OBTAINED, card);
    destroyNow(card);
}

// Replaces the card of an unobtained deco and, if it is open, the panel of that card.
void DecoList::Obtain(int decoId, int count) {
    auto unobtained = FindUnobtained(decoId);
    bool isOpen = unobtained && panels->thing() == unobtained;
    if (unobtained) destroyNow(unobtained);
    AddObtained(decoId, count);
    if (isOpen) ThingDealings::ShowDecoDetailsPanel(FindIcon(decoId)->object, decoId, false);
}

void DecoList::CatchUp() {
    for (auto [decoId, count] : UserDataManager::GetDecoDict())
        if (int missing = count - GetCount(decoId)) OnEventAddToUIDecoCount(decoId, missing);
}

void DecoList::OnDecoRankUp(int originDecoId, int) {
    if (auto icon = FindIcon(originDecoId)) icon->RefreshArrangeInfo();
    RefreshBadges();
}

void DecoList::OnEventLevelUpPopupClose(int, int) {
    if (service<TutorialState>().IsTutorial()) return;
    for (auto& card : list->GetObjectList(UNOBTAINED))
        card->get<UIItemAreaUnobtainedDecoIcon>()->RefreshLock();
    Sort(UNOBTAINED);
    panels->Close(true);
    recycleFilterButton->object.show(UserDataManager::IsRecycleUnlocked());
}

void DecoList::RefreshBadges() {
    bool canArrange = false;
    int news = 0;
    for (auto [decoId, icon] : icons) {
        canArrange |= icon->CanArrange();
        news += UserDataManager::IsDecoNew(decoId);
    }
    numNewDecosBadgeCount->SetCount(news);
    numDecosCanArrangeBadgeCount->SetCount(canArrange);  // 0 or 1: this badge shows no number
}
