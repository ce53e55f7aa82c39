#include "farm/decos/CropHarvest.h"

#include "core/CountDirectory.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/Boost.h"
#include "core/services/WarehouseAlert.h"
#include "farm/decos/CropDecoObject.h"
#include "net/NetworkManager.h"
#include "net/wire/FarmApi.h"

bool CropHarvest::Harvest(CropDecoObject& crop) {
    bool isDoubled = UserDataManager::IsBoosted(Boost::DOUBLE_CROPS);
    int pieces = isDoubled ? 2 : 1;
    if (CountDirectory::CheckSurpassWarehouseCapacity(pieces)) {
        service<WarehouseAlert>().ShowWarehouseMaxAlert();
        return false;
    }
    queuedQuestEvents.add({QuestType::ITEM_ALL, 0, pieces});
    queuedQuestEvents.add({QuestType::ITEM_SPECIFIC, crop.GetCropId(), pieces});
    queuedQuestEvents.add({QuestType::ITEM_FACILITY, crop.decoId, pieces});

    HarvestPlantReq request;
    request.updatedStatus = crop.Harvest(isDoubled)->ConvertToHash();
    request.x = crop.GetGridX();
    request.y = crop.GetGridY();
    if (auto network = NetworkManager::Instance()) network->HarvestPlant(request);
    return true;
}
void CropHarvest::FlushQueuedQuestEvents() {
    List<QuestEvent> queued = queuedQuestEvents;
    queuedQuestEvents = {};
    for (const QuestEvent& each : queued) UserDataManager::RaiseQuestEvent(each.type, each.code, each.amount);
}
