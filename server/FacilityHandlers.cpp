// Facilities themselves: buying and building them. ProductionHandlers has what they make.

#include "Balance.h"
#include "Handlers.h"
#include "Rules.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/ProductionFacilityEntity.h"
#include "core/tables/FacilityHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "net/wire/ProductionApi.h"

namespace {

Ref<ProductionFacilityData> buildingAt(int x, int y) {
    Ref<ProductionFacilityData> building = GameData::INSTANCE->facilityList->productionFacilities.find(
        [x, y](const Ref<ProductionFacilityData>& each) {
            return each->x == x && each->y == y && !each->completed;
        });
    Rules::demand(bool(building),
                  "nothing is being built at " + std::to_string(x) + ", " + std::to_string(y));
    return building;
}

void hurryBuilding(const ShortenBuildFacilityReq& request, ShortenBuildFacilityRes& answer) {
    Ref<ProductionFacilityData> building = buildingAt(request.x, request.y);
    Rules::payJewels(Rules::jewelsFor(building->buildEndTime, request.shortenedAt));
    building->buildEndTime = Rules::timeOf(request.shortenedAt);
    Balance::compare(request.updatedStatus, {}, "hurrying a building");
    answer.buildStartTime = building->buildStartTime;
    answer.buildEndTime = building->buildEndTime;
    answer.completed = building->completed;
    answer.decoId = building->decoId;
    answer.x = building->x;
    answer.y = building->y;
}

void openBuilding(const CompleteBuildFacilityReq& request, ApiResponse&) {
    Ref<ProductionFacilityData> building = buildingAt(request.x, request.y);
    Rules::demand(Rules::isOver(building->buildEndTime), "the building isn't done");
    building->completed = true;
}

// Each further facility of a kind costs more.
void buyFacility(const FacilityBuyReq& request, ApiResponse&) {
    int id = request.decoId;
    Ref<Facility> offer = UserDataManager::GetNextFacilityOffer(id);
    Rules::demand(bool(offer), "there is no further facility " + std::to_string(id) + " for sale yet");
    Rules::payJewels(offer->unlock_jewel_num);
    UserDataManager::AddDeco(id, 1);
    UpdatedStatus counts;
    counts.UpdateDeco(id);
    Balance::compare(request.updatedStatus, counts, "buying a facility");
}

// Gives the player the facility that a level brings, if there is none in stock or on the farm.
void addLevelsFacility(const DecosAddProductionReq& request, DecosAddProductionRes& answer) {
    int id = request.decoId;
    Ref<Level> level = LevelHolder::INSTANCE->FindByLevelUpDecoId(id);
    answer.isAdded = level && level->id <= UserDataManager::GetLevel() &&
                     ProductionBaseHolder::INSTANCE->FindById(id) && !UserDataManager::GetDecoCount(id) &&
                     !UserDataManager::CountNumPlacedDecos(id);
    if (answer.isAdded) UserDataManager::AddDeco(id, 1, true);
}

}  // namespace

void addFacilityHandlers(Handlers& handlers) {
    handlers.on(Api::ShortenBuildFacility, hurryBuilding);
    handlers.on(Api::CompleteBuildFacility, openBuilding);
    handlers.on(Api::FacilityBuy, buyFacility);
    handlers.on(Api::DecosAddProduction, addLevelsFacility);
    handlers.on(Api::GetProductionFacilityList,
                [](const GetProductionListReq&, GetProductionFacilityListRes& answer) {
                    answer.productionFacilities = GameData::INSTANCE->facilityList->productionFacilities;
                });
}
