// The farm: the batches of its edits, and what it looks like.

#include "DoneEdits.h"
#include "FarmActions.h"
#include "Handlers.h"
#include "Rules.h"
#include "core/UserDataManager.h"
#include "core/records/CoreEntity.h"
#include "core/records/TileEntity.h"
#include "core/tables/FarmBackgroundHolder.h"
#include "net/wire/FarmApi.h"

void addFarmHandlers(Handlers& handlers, ServerContext& server) {
    handlers.on(Api::UpdateFarm, [&server](const UpdateFarmReq& request, UpdateFarmRes& answer) {
        UpdateFarmReq batch = request;
        batch.actions = server.doneEdits.takeNew(server.playerId, request.actions);
        answer.refused = FarmActions::apply(batch);
    });
    handlers.on(Api::GetCoreData, [](const GetCoreDataReq&, GetCoreDataRes& answer) {
        const CoreEntity& core = *GameData::INSTANCE->coreData;
        answer.expansion = core.expansion;
        answer.farmName = core.farmName;
        answer.playerCoin = core.playerCoin;
        answer.playerJewelFree = core.playerJewelFree;
        answer.playerJewelPay = core.playerJewelPay;
        answer.playerLevel = core.playerLevel;
        answer.playerXp = core.playerXp;
    });
    handlers.on(Api::GetTileData, [](const GetTileDataReq&, GetTileDataRes& answer) {
        answer.tileData = UserDataManager::GetTileDataList();
    });
    handlers.on(Api::FarmBackGroundUpdate, [](const FarmBackGroundUpdateReq& request, ApiResponse&) {
        Ref<FarmBackground> background = FarmBackgroundHolder::INSTANCE->FindById(request.farmBackgroundID);
        Rules::demand(background && (background->is_default_background ||
                                     UserDataManager::GetItemCount(background->change_item_id) > 0),
                      "the player doesn't have background " + std::to_string(request.farmBackgroundID));
        GameData::INSTANCE->coreData->farmBackgroundID = request.farmBackgroundID;
    });
}
