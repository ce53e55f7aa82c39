#include "farm/decos/TreeDecoObject.h"

#include <algorithm>

#include "app/SEManager.h"
#include "core/CommonUtil.h"
#include "core/CountDirectory.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/ProductionTreeEntity.h"
#include "core/services/WarehouseAlert.h"
#include "core/tables/FunctionArrangeConditionHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "farm/decos/Effect.h"
#include "farm/decos/EffectManager.h"
#include "farm/grid/FarmRecords.h"
#include "farm/grid/GridController.h"
#include "farm/grid/IsoGrid.h"
#include "farm/services/RewardIcons.h"
#include "net/NetworkManager.h"
#include "net/wire/FarmApi.h"

COMPONENT(TreeDecoObject, AnimationDecoObject)

static Ref<ProductionItem> firstItemOf(int decoId) {
    List<Ref<ProductionItem>> items = ProductionItemHolder::INSTANCE->FindByDecoId(decoId);
    return items && items.size() ? items[0] : nullptr;
}

void TreeDecoObject::OnCreated() {
    AnimationDecoObject::OnCreated();
    item = firstItemOf(decoId);
    UpdateTreeImage(0);
}

// ---- Growth
std::int64_t TreeDecoObject::Duration() const { return item ? item->time * std::int64_t(1000) : 0; }

void TreeDecoObject::Initialize() {
    Ref<ProductionTreeData> record = grid->Records().Tree(Placed());
    if (!record) {
        record = make<ProductionTreeData>();
        record->itemId = GetCreateItemId();
        record->endTime = Duration();
        record->x = GetGridX();
        record->y = GetGridY();
        if (grid->Records().IsOwn()) UserDataManager::AddProductionTree(record);
    }
    startTime = record->startTime;
    endTime = startTime + Duration();
    UpdateTreeImage(LevelNow());
}

int TreeDecoObject::LevelNow() const {
    std::int64_t left = GetToCompleteTime();
    if (left <= 0 || !item) return RIPE;
    return left < item->time / 2 * std::int64_t(1000) ? 1 : 0;
}
void TreeDecoObject::OnUpdate() {
    if (!GetTile() || level == RIPE) return;
    if (int now = LevelNow(); now != level) UpdateTreeImage(now);
}
void TreeDecoObject::UpdateTreeImage(int to) {
    level = to;
    SetAnimation(std::to_string(level));
    ShowSparkle(level == RIPE && GetTile());
}
void TreeDecoObject::SetTreeMaxLevel() { UpdateTreeImage(RIPE); }

void TreeDecoObject::ShowSparkle(bool on) {
    if (on == bool(effect)) return;
    if (!on) {
        destroy(effect->object);
        effect = nullptr;
        return;
    }
    effect = EffectManager::CreateEffect(
        {.effectType = EffectType::KirakiraLoop, .parent = object, .sortingOrder = -1});
    if (effect) effect->object.position = {0, 100};
}

int TreeDecoObject::GetCreateItemId() const { return item ? item->id : 0; }
std::int64_t TreeDecoObject::GetToCompleteTime() const { return endTime - CommonUtil::DeviceTime(); }
float TreeDecoObject::GetProgressValue() const {
    return Duration() ? 1 - float(GetToCompleteTime()) / float(Duration()) : 1;
}

// ---- Harvest
bool TreeDecoObject::Harvest() {
    int pieces = setting("tree_acquire_count");
    if (CountDirectory::CheckSurpassWarehouseCapacity(pieces)) {
        service<WarehouseAlert>().ShowWarehouseMaxAlert();
        return false;
    }
    int xp = item ? pieces * item->xp : 0;
    UserDataManager::AddExp(xp);
    UserDataManager::AddItem(GetCreateItemId(), pieces, true);
    UserDataManager::EndProductionTree(Placed());
    UserDataManager::RaiseQuestEvent(QuestType::ITEM_FACILITY, decoId, pieces);
    UserDataManager::StartProductionTree(Placed(), Duration());
    Initialize();

    Vec2 top = object.toWorld({0, float(GetSize() * IsoGrid::HEIGHT / 2)});
    service<RewardIcons>().FlyHarvest(GetCreateItemId(), pieces, xp, top);
    SEManager::Play(SE_TRACK::CROP_HARVEST);
    return true;
}

// ---- Shortening
void TreeDecoObject::Ripen(std::int64_t by) {
    endTime = CommonUtil::DeviceTime();
    UserDataManager::ShortenProductionTree(Placed(), by);
}
// The record's start goes back to 0, which ripens the fruits of all variants.
void TreeDecoObject::JustShorteningStartTime() { Ripen(startTime); }

void TreeDecoObject::ShorteningStartTime(int currentJewel, std::int64_t calcTime, int usedJewels) {
    Ripen(UserDataManager::GetTimeForJewels(usedJewels, GetToCompleteTime()));
    UpdatedStatus status;
    status.jewel = currentJewel;
    ShortenProductionTreeReq request;
    request.updatedStatus = status.ConvertToHash();
    request.shortenedAt = calcTime;
    request.itemId = GetCreateItemId();
    request.jewels = usedJewels;
    request.x = GetGridX();
    request.y = GetGridY();
    if (auto network = NetworkManager::Instance()) network->ShortenProductionTree(request);
}
void TreeDecoObject::ShorteningProductionTreeVideo() {
    std::int64_t longest = Duration();  // the video ripens all variants, and some take longer
    int playerLevel = UserDataManager::GetLevel();
    for (int variant : FunctionArrangeConditionHolder::INSTANCE->FindArrangeTreeIds(decoId, playerLevel))
        if (Ref<ProductionItem> other = firstItemOf(variant))
            longest = std::max(longest, other->time * std::int64_t(1000));
    if (CommonUtil::DeviceTime() >= startTime + longest) return;
    JustShorteningStartTime();
    ShortenProductionTreeVideoReq request;
    request.x = GetGridX();
    request.y = GetGridY();
    if (auto network = NetworkManager::Instance()) network->ShortenProductionTreeVideo(request);
}
