#include <climits>

#include "core/CountDirectory.h"
#include "core/EventList.h"
#include "core/GameData.h"
#include "core/InboxPresent.h"
#include "core/SaveDataManager.h"
#include "core/UserDataManager.h"
#include "core/records/CoreEntity.h"
#include "core/records/InboxEntity.h"
#include "core/records/LocalSaveData.h"
#include "core/records/OrderEntity.h"
#include "core/records/PresentEntity.h"
#include "core/records/QuestEntity.h"
#include "core/records/StoryEntity.h"
#include "core/records/TileEntity.h"
#include "core/services/DeviceInfo.h"
#include "core/tables/BoxHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/EventScriptHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/userdata/Amount.h"

static LocalSaveData& local() { return *GameData::INSTANCE->localSaveData; }

// ---- The new player

void PlayerSettings::InitUserData() {
    constexpr float VOLUME = 0.75f;
    const SettingHolder& settings = *SettingHolder::INSTANCE;
    GameData::INSTANCE->coreData->userId = -1;
    UserDataManager::SetLevel(1);
    UserDataManager::SetExp(0);
    UserDataManager::SetFreeJewel(std::max(settings.FindValueByKey("initial_jewel"), 0));
    UserDataManager::SetPayJewel(0);
    UserDataManager::SetCoin(settings.FindValueByKey("initial_coin"));
    UserDataManager::SetWarehouseLevel(0);
    CalcNextBoxId(false, true);
    InitInitialLang();
    InitTile();
    SetSEVolume(VOLUME);
    SetBGMVolume(VOLUME);
    SetPresentNotificationEnabled(true);
    SetCompleteProduceNotificationEnabled(true);
    SetCompleteCowProductionNotificationEnabled(true);
    SetCompleteChickenProductionNotificationEnabled(true);
    SetArrivedShipNotificationEnabled(true);
    SetSecretFlowerbedReloadActionNotificationEnabled(true);
    SetSecretFlowerbedStepUpNotificationEnabled(true);
    SetProdEventShowRanking(true);
    SetFarmName("ごゆるり農場");
}

void PlayerSettings::ResetUserData() { GameData::INSTANCE = make<GameData>(); }

// The first rows of the table start_tile, for the tutorial, which has no server.
void PlayerSettings::InitTile() {
    constexpr int FIRST_HUSBANDRY = 1030100;
    Ref<TileData> home = make<TileData>(Deco::ID_HOME, 47, 47);
    home->flip = true;
    UserDataManager::SetTile(home);
    for (int y : {51, 53, 55}) UserDataManager::SetTile(make<TileData>(Deco::ID_HATAKE, 55, y));
    UserDataManager::SetTile(make<TileData>(FIRST_HUSBANDRY, 55, 43));
}

void PlayerSettings::InitInitialLang() {
    std::string language = service<DeviceInfo>().Language();
    SetLang(language.starts_with("zh") ? Lang::ZH_TW : language.starts_with("ja") ? Lang::JA : Lang::EN);
}

// ---- What the tutorial brings without a server

// The orders' ids count down from INT_MAX, so that they differ from those of the server.
Map<int, Ref<OrderData>> PlayerSettings::CreateTutorialOrders() {
    Map<int, Ref<OrderData>> orders;
    for (int slot = 1; slot <= 3; ++slot) {
        Ref<OrderData> order = make<OrderData>();
        int item = SettingHolder::INSTANCE->FindValueByKey("tutorial_order_item" + std::to_string(slot));
        order->id = INT_MAX - slot;
        order->orderId = slot;
        order->ingredients.add(make<OrderIngredient>(item, 1));
        CalcOrderXpCoinFromItems(order->ingredients, order->coin, order->xp);
        orders.set(slot, order);
    }
    return orders;
}
void PlayerSettings::InitTutorialOrders() { UserDataManager::SetOrderDataDict(CreateTutorialOrders()); }

void PlayerSettings::CalcOrderXpCoinFromItems(const List<Ref<OrderIngredient>>& items, int& coin, int& xp) {
    std::int64_t coins = 0, experience = 0;
    for (const Ref<OrderIngredient>& ingredient : items)
        if (Ref<ProductionItem> item = ProductionItemHolder::INSTANCE->FindById(ingredient->itemId)) {
            coins += item->order_coin;
            experience += item->order_xp;
        }
    coin = toAmount(coins);
    xp = toAmount(experience);
}

Ref<PresentBox> PlayerSettings::CreateTutorialPresent() {
    const SettingHolder& settings = *SettingHolder::INSTANCE;
    Ref<PresentBox> box = make<PresentBox>();
    box->id = INT_MAX;
    box->boxId = GetNextPresentBoxId();
    box->items = {};
    for (int n = 1; Ref<Setting> deco = settings.FindByKey("tutorial_present_deco" + std::to_string(n)); ++n)
        box->items.add(make<PresentBoxItem>(1, deco->value, PresentType::DECO));
    Ref<Setting> coins = settings.FindByKey("tutorial_present_coin");
    box->coinMin = box->coinMax = coins ? coins->value : 0;
    box->items.add(make<PresentBoxItem>(box->coinMin, 0, PresentType::COIN));
    return box;
}
int PlayerSettings::TutorialDeliverySeconds() {
    Ref<Setting> delay = SettingHolder::INSTANCE->FindByKey("tutorial_present_delivery_time");
    return delay ? delay->value : 10;
}
void PlayerSettings::InitTutorialPresent() {
    GameData::INSTANCE->presentBoxes->presentBoxes = {CreateTutorialPresent()};
}

// Every n-th box is of a certain kind, each kind having its own n. If several are due, the highest id wins.
void PlayerSettings::CalcNextBoxId(bool quest, bool doIncrement) {
    PresentEntity& presents = *GameData::INSTANCE->presentBoxes;
    int& received = quest ? presents.num_received_quest : presents.num_received;
    int next = received + 1, boxId = -1;
    if (doIncrement) ++received;
    for (const Ref<Box>& box : BoxHolder::INSTANCE->rows) {
        int every = quest ? box->lottery_quest_num : box->lottery_num;
        if (every >= 1 && next % every == 0) boxId = std::max(boxId, box->id);
    }
    (quest ? GameData::INSTANCE->questData->questBoxId : GameData::INSTANCE->orderList->nextBoxId) = boxId;
}

int PlayerSettings::GetNextPresentBoxId() { return GameData::INSTANCE->orderList->nextBoxId; }

// ---- Language and farm name

static constexpr const char* langNames[] = {"EN", "JA", "ZH_TW"};  // in the order of Lang

void PlayerSettings::SetLang(Lang lang) { local().lang = lang; }
Lang PlayerSettings::GetLang() { return local().lang; }
bool PlayerSettings::IsLangEn() { return GetLang() == Lang::EN; }
std::string PlayerSettings::GetLangString() { return langNames[int(GetLang())]; }

// Accepts names, such as "EN", and values, such as "0".
bool PlayerSettings::ConvertStringToLang(const std::string& text, Lang& lang) {
    for (int i = 0; i < int(std::size(langNames)); ++i)
        if (text == langNames[i] || text == std::to_string(i)) {
            lang = Lang(i);
            return true;
        }
    lang = Lang::EN;
    return false;
}

void PlayerSettings::SetFarmName(const std::string& name) { GameData::INSTANCE->coreData->farmName = name; }
std::string PlayerSettings::GetFarmName() { return GameData::INSTANCE->coreData->farmName; }
void PlayerSettings::SetFarmNameLang(Lang lang) {
    GameData::INSTANCE->coreData->nameLang = langNames[int(lang)];
}
std::string PlayerSettings::GetFarmNameLangString() { return GameData::INSTANCE->coreData->nameLang; }
Lang PlayerSettings::GetFarmNameLang() {
    Lang lang;
    ConvertStringToLang(GetFarmNameLangString(), lang);
    return lang;
}

// ---- The device's settings, which are saved at once

template <class T>
static void save(T LocalSaveData::*setting, T value) {
    local().*setting = value;
    SaveDataManager::SaveLocalData();
}

void PlayerSettings::SetSEVolume(float volume) { save(&LocalSaveData::vol_se, volume); }
void PlayerSettings::SetBGMVolume(float volume) { save(&LocalSaveData::vol_bgm, volume); }

void PlayerSettings::SetPresentNotificationEnabled(bool enabled) {
    save(&LocalSaveData::presentNotificationEnabled, enabled);
}
bool PlayerSettings::GetPresentNotificationEnabled() { return local().presentNotificationEnabled; }

void PlayerSettings::SetCompleteProduceNotificationEnabled(bool enabled) {
    save(&LocalSaveData::completeProduceNotificationEnabled, enabled);
}
bool PlayerSettings::GetCompleteProduceNotificationEnabled() {
    return local().completeProduceNotificationEnabled;
}

void PlayerSettings::SetCompleteCowProductionNotificationEnabled(bool enabled) {
    save(&LocalSaveData::completeCowProductionNotificationEnabled, enabled);
}
bool PlayerSettings::GetCompleteCowProductionNotificationEnabled() {
    return local().completeCowProductionNotificationEnabled;
}

void PlayerSettings::SetCompleteChickenProductionNotificationEnabled(bool enabled) {
    save(&LocalSaveData::completeChikenProductionNotificationEnabled, enabled);
}
bool PlayerSettings::GetCompleteChickenProductionNotificationEnabled() {
    return local().completeChikenProductionNotificationEnabled;
}

void PlayerSettings::SetArrivedShipNotificationEnabled(bool enabled) {
    save(&LocalSaveData::arrivedShipNotificationEnabled, enabled);
}
bool PlayerSettings::GetArrivedShipNotificationEnabled() { return local().arrivedShipNotificationEnabled; }

void PlayerSettings::SetSecretFlowerbedReloadActionNotificationEnabled(bool enabled) {
    save(&LocalSaveData::secretFlowerbedActionReloadNotificationEnabled, enabled);
}
bool PlayerSettings::GetSecretFlowerbedReloadActionNotificationEnabled() {
    return local().secretFlowerbedActionReloadNotificationEnabled;
}

void PlayerSettings::SetSecretFlowerbedStepUpNotificationEnabled(bool enabled) {
    save(&LocalSaveData::secretFlowerbedStepUpNotificationEnabled, enabled);
}
bool PlayerSettings::GetSecretFlowerbedStepUpNotificationEnabled() {
    return local().secretFlowerbedStepUpNotificationEnabled;
}

void PlayerSettings::SetProdEventShowRanking(bool enabled) {
    save(&LocalSaveData::prodEventShowRanking, enabled);
}
bool PlayerSettings::GetProdEventShowRanking() { return local().prodEventShowRanking; }

// ---- Stories and the inbox badge

static Map<int, Ref<StoryStatus>> stories() {
    Map<int, Ref<StoryStatus>>& all = GameData::INSTANCE->storyData->stories;
    if (!all) all = {};
    return all;
}

void PlayerSettings::SetStoryToDone(int eventGroupId) {
    Ref<StoryStatus> status = stories().get(eventGroupId);
    if (!status) status = stories().set(eventGroupId, make<StoryStatus>());
    status->completed = true;
}

bool PlayerSettings::CheckStoryHasBeenDone(int eventGroupId) {
    Ref<StoryStatus> status = stories().get(eventGroupId);
    return status && status->completed;
}

bool PlayerSettings::IsPastTutorial() { return CheckStoryHasBeenDone(EventScript::TUTORIAL_END); }

List<int> PlayerSettings::CreateListOfSeenPopupIds(int actionType) {
    List<int> ids;
    for (auto [eventGroupId, status] : stories()) {
        if (!status || !status->completed) continue;
        for (const Ref<EventScript>& step : EventScriptHolder::INSTANCE->GetSortedGroup(eventGroupId))
            if (step->action_type == actionType) ids.add(step->specified_id);
    }
    ids.sort([](int a, int b) { return a < b; });
    return ids;
}

void PlayerSettings::RefreshInboxBadge() {
    EventList::Raise(&EventList::SetInboxBadgeActive, CollectableInboxItemsMoreThanZero());
}

// Goods that the player can't make yet wait in the inbox.
bool PlayerSettings::CollectableInboxItemsMoreThanZero() {
    int level = CountDirectory::GetUIPlayerLevel();
    const List<Ref<Inbox>>& inboxes = GameData::INSTANCE->inboxData->inboxes;
    return inboxes && InboxPresent::Known(inboxes).find([level](const Ref<Inbox>& inbox) {
        if (inbox->presentType != PresentType::ITEM) return true;
        Ref<ProductionItem> item = ProductionItemHolder::INSTANCE->FindById(inbox->presentCode);
        return !item || item->unlock_lv <= level;
    });
}
