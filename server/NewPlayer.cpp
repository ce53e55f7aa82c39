/*
 * Gives GameData::INSTANCE the state of a new player: core values and video counters are set
 * directly, while land, tiles and presents come from three tables. make works through these in
 * order, and give passes each present to the method for its type.
 */
#include "NewPlayer.h"

#include "ServerTable.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/CoreEntity.h"
#include "core/records/DecoEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/TileEntity.h"
#include "core/tables/SettingHolder.h"

struct StartArea {
    int id = 0;
};
struct StartTile {
    int deco_id = 0;
    int x = 0, y = 0;
    bool flip = false;
};
// The id is that of an item, a deco or a profile icon, depending on the type. For an icon the
// count isn't used.
struct StartPresent {
    PresentType present_type = PresentType::NONE;
    int present_id_in_type = 0;
    int count = 0;
};
FIELDS(StartArea, id)
FIELDS(StartTile, deco_id, x, y, flip)
FIELDS(StartPresent, present_type, present_id_in_type, count)
FIELDS(ServerTable<StartArea>, rows)
FIELDS(ServerTable<StartTile>, rows)
FIELDS(ServerTable<StartPresent>, rows)

namespace {

void give(const StartPresent& present) {
    switch (present.present_type) {
        case PresentType::ITEM:
            return UserDataManager::AddItem(present.present_id_in_type, present.count, false);
        case PresentType::DECO:
            return UserDataManager::AddDeco(present.present_id_in_type, present.count, true);
        case PresentType::PROFILE_ICON: return UserDataManager::AddProfileIcon(present.present_id_in_type);
        // Any other type stops the making of the player, so a wrong row in the table shows itself
        // at once.
        default:
            throw Error("start_present has a present of type " + std::to_string(int(present.present_type)) +
                        ", which a new player can't get");
    }
}

}  // namespace

void NewPlayer::make(int id) {
    const SettingHolder& settings = *SettingHolder::INSTANCE;
    CoreEntity& core = *GameData::INSTANCE->coreData;
    core.userId = id;
    core.playerLevel = 1;
    core.playerCoin = settings.FindValueByKey("initial_coin");
    core.playerJewelFree = settings.FindValueByKey("initial_jewel");
    core.farmBackgroundID = 1;

    for (const Ref<StartArea>& area : ServerTable<StartArea>::read("start_area"))
        UserDataManager::SetExpansionId(area->id);
    for (const Ref<StartTile>& row : ServerTable<StartTile>::read("start_tile")) {
        // The `::` is needed because plain `make` would mean NewPlayer::make here.
        Ref<TileData> tile = ::make<TileData>(row->deco_id, row->x, row->y);
        tile->flip = row->flip;
        UserDataManager::SetTile(tile);
    }
    for (const Ref<StartPresent>& present : ServerTable<StartPresent>::read("start_present")) give(*present);
    // Comes after the presents, since a deco given later could be marked as new again.
    GameData::INSTANCE->decoList->newPlayerDecos = {};  // no deco is marked as new
    // The box is chosen ahead: when orders bring one, it takes the id chosen before, and only then
    // is the next one chosen.
    UserDataManager::CalcNextBoxId(false, true);        // the first present box from orders
    UserDataManager::CalcNextBoxId(true, true);         // and the first one from quests
    RewardVideosEntity& videos = *GameData::INSTANCE->rewardVideoCountLimitData;
    videos.enabled = true;
    // Counters for the kinds of videos that have a limit.
    videos.fieldShorten = ::make<RewardVideoCountLimit>();
    videos.orderShorten = ::make<RewardVideoCountLimit>();
    videos.treeShorten = ::make<RewardVideoCountLimit>();
}
