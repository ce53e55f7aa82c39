#include "Beginning.h"

#include <fstream>

#include "DailyShop.h"
#include "DressCalendar.h"
#include "Harbour.h"
#include "LoginCalendar.h"
#include "WeeklyEvents.h"
#include "WelcomePacks.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/DecoEntity.h"
#include "core/records/DressData.h"
#include "core/records/LoginBonusData.h"
#include "core/records/ProductionFacilityEntity.h"
#include "core/records/QuestEntity.h"
#include "core/tables/EventScriptHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/QuestHolder.h"
#include "engine/base/Error.h"
#include "engine/base/Fields.h"
#include "engine/base/Json.h"

FIELDS(Beginning, tutorial, level, xp, coins, jewels, points, recyclePoints, warehouseLevel, items, decos,
       dresses, stories, tiles, land, ships, inbox, cards, quests, questPoints, dailyShop, dailyBonuses,
       flowerbeds, grownFlowers, picnic, rentals, dressPresent, welcomePacks, presents)

// Puts a deco on the farm; a facility is finished and open.
static void place(const Ref<TileData>& tile) {
    UserDataManager::SetTile(tile);
    if (!ProductionBaseHolder::INSTANCE->FindById(UserDataManager::GetDecoStockId(tile->decoId))) return;
    auto building = make<ProductionFacilityData>();
    building->decoId = tile->decoId;
    building->x = tile->x;
    building->y = tile->y;
    building->completed = true;
    UserDataManager::AddProductionBuildTime(building);
}

static void begin(int questId, int progress) {
    Ref<Quest> row = QuestHolder::INSTANCE->FindById(questId);
    if (!row) throw Error("there is no quest " + std::to_string(questId));
    List<Ref<QuestData>>& quests = GameData::INSTANCE->questData->quests;
    Ref<QuestData> quest = quests.add(make<QuestData>());
    quest->index = quests.size() - 1;
    quest->Begin(*row);
    quest->progress = progress;
}

static void takeDailyBonuses() {
    LoginCalendar::skipToday();
    GameData::INSTANCE->randomLoginBonusData->lastBasicRewardGivenAt = CommonUtil::DeviceTime();
}

Beginning Beginning::fromFile() {
    std::ifstream in(file);
    if (!in) throw Error("there is no beginning in " + file);
    return fromJson<Beginning>(std::string{std::istreambuf_iterator<char>(in), {}});
}

void Beginning::give() const {
    using User = UserDataManager;
    if (!dailyBonuses) takeDailyBonuses();
    if (tutorial) return;
    for (int story : {EventScript::TUTORIAL, EventScript::TUTORIAL_END}) User::SetStoryToDone(story);
    while (User::GetLevel() < level && User::GetNextLevel()) User::LevelUp();
    User::AddExp(xp);
    giveThings();
    giveDresses();
    for (const auto& [id, progress] : quests) begin(id, progress);
    User::AddQuestPoints(questPoints);
    for (int story : LevelHolder::INSTANCE->GetLevelEventScriptIdsUpTo(level)) User::SetStoryToDone(story);
    for (int story : stories) User::SetStoryToDone(story);
    for (const Ref<TileData>& tile : tiles) place(tile);
    for (int area : land) User::SetExpansionId(area);
    growFlowers();
    if (dailyShop.size()) DailyShop::offer(dailyShop);
    for (int pack : welcomePacks) WelcomePacks::offer(pack);
    WelcomePacks::announceAll();
    if (ships) Harbour::open(ships);
    if (picnic >= 0) WeeklyEvents::beginPicnic(picnic);
    GameData::INSTANCE->decoList->newPlayerDecos = {};  // no deco is marked as new
    for (const Ref<Inbox>& present : inbox) {
        GameData::INSTANCE->inboxData->inboxes.add(present);
        present->id = GameData::INSTANCE->inboxData->inboxes.size();
    }
}

void Beginning::giveThings() const {
    using User = UserDataManager;
    User::AddCoin(coins, true);
    User::AddFreeJewel(jewels);
    User::AddSubscriptionPoints(points);
    User::AddRecyclePoints(recyclePoints);
    if (warehouseLevel) User::SetWarehouseLevel(warehouseLevel);
    for (const auto& [id, count] : items) User::AddItem(id, count, false);
    for (const auto& [id, count] : decos) User::AddDeco(id, count, true);
    for (int card : cards) User::AddCard(card);
    for (int i = 0; i < presents; ++i) User::CalcNextBoxId(false, true);
}

void Beginning::giveDresses() const {
    using User = UserDataManager;
    for (int dress : dresses) User::AddCharaDress(dress);
    for (const auto& [dress, minutes] : rentals) {
        User::RentCharaDress(dress, CommonUtil::DeviceTime());
        User::GetRentalCharaDressData(dress)->endTime = CommonUtil::DeviceTime() + minutes * 60000;
    }
    DressCalendar::refresh();
    for (const Ref<DressPresent>& present : GameData::INSTANCE->dressData->dressPresents)
        present->isReceived = !dressPresent;
}

void Beginning::growFlowers() const {
    using User = UserDataManager;
    for (const Ref<SecretGarden>& bed : flowerbeds) {
        User::PutSecretGarden(bed);
        if (bed->IsPlantedSomething()) User::AddSecretFlowerToPictureBook(bed->GetSecretFlowerId());
    }
    for (int flower : grownFlowers) User::AddSecretFlowerToPictureBook(flower);
}
