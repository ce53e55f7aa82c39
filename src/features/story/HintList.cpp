#include "features/story/HintList.h"

#include "core/records/TileEntity.h"
#include "core/tables/EventScriptHolder.h"
#include "core/tables/FunctionArrangeConditionHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/SettingHolder.h"
#include "farm/grid/OwnFarmRecords.h"

// ---- How far the player is
static int baseOf(int decoId) {
    auto variant = FunctionArrangeConditionHolder::INSTANCE->FindByDecoId(decoId);
    return variant ? variant->base_deco_id : decoId;
}

static bool isBuiltOnFarm(int decoId) {
    OwnFarmRecords records;
    return bool(records.Tiles().find([&](const Ref<TileData>& tile) {
        return (tile->decoId == decoId || baseOf(tile->decoId) == decoId) &&
               !records.IsUnderBuild({tile->decoId, tile->x, tile->y});
    }));
}

static int countOnFarm(int decoId) {
    int count = 0;
    for (const Ref<TileData>& tile : OwnFarmRecords().Tiles()) count += baseOf(tile->decoId) == decoId;
    return count;
}

HintList HintList::OfPlayer() {
    HintList hints;
    hints.flowerbedLevel = setting("hint_unlock_level_flowerbed");
    hints.dockLevel = setting("hint_unlock_level_ship");
    hints.treeLevel = setting("hint_unlock_level_tree_function");
    hints.flowerbed = setting("secret_field_first_event_group_id");
    hints.dock = setting("dock_story_event_id");
    hints.appleTree = setting("apple_tree_deco_id");
    hints.cherryTree = setting("cherry_tree_deco_id");
    hints.honeyTree = setting("honey_tree_deco_id");

    hints.level = UserDataManager::GetLevel();
    for (int deco : LevelHolder::INSTANCE->GetLevelUpDeco(hints.level))
        if (ProductionBaseHolder::INSTANCE->FindById(deco)) hints.buildings.add(deco);
    List<int> later = LevelHolder::INSTANCE->GetLevelUpDecoExceedLevel(hints.level);
    auto isBuilding = [](int deco) { return bool(ProductionBaseHolder::INSTANCE->FindById(deco)); };
    if (int next = later.find(isBuilding)) hints.buildings.insert(0, next);
    hints.isBuilt = isBuiltOnFarm;
    hints.knowsFlowerbed = UserDataManager::CreateListOfSeenPopupIds(EventScript::ACTION_CHARATALK)
                               .has(setting("secret_flower_chara_talk_id"));
    hints.isDockOpen = UserDataManager::GetDockUnlocked();
    hints.hasAppleTree = countOnFarm(hints.appleTree) > 0;
    hints.hasCherryTree = countOnFarm(hints.cherryTree) > 0;
    hints.honeyTrees = countOnFarm(hints.honeyTree);
    return hints;
}

// ---- What that means
List<Hint> HintList::Places() const {
    List<Hint> hints;
    if (level >= flowerbedLevel) hints.add({flowerbed, knowsFlowerbed});
    if (level >= dockLevel) hints.add({dock, isDockOpen});
    return hints;
}

// The second and third honey tree are only shown after the one before.
List<Hint> HintList::Trees() const {
    if (level < treeLevel) return {};
    List<Hint> hints{{appleTree, hasAppleTree}, {cherryTree, hasCherryTree}, {honeyTree, honeyTrees >= 1}};
    if (honeyTrees >= 1) hints.add({SecondHoneyTree(), honeyTrees >= 2});
    if (honeyTrees >= 2) hints.add({ThirdHoneyTree(), honeyTrees >= 3});
    return hints;
}

List<Hint> HintList::Rows() const {
    List<Hint> rows, built, done, doneTrees;
    for (const Hint& hint : Places()) (hint.isDone ? done : rows).add(hint);
    for (const Hint& hint : Trees())
        if (hint.isDone)
            doneTrees.insert(0, hint);
        else
            rows.add(hint);
    for (int decoId : buildings) {
        bool isDone = isBuilt(decoId);
        (isDone ? built : rows).add({decoId, isDone});
    }
    for (const List<Hint>& part : {built, done, doneTrees})
        for (const Hint& hint : part) rows.add(hint);
    return rows;
}
