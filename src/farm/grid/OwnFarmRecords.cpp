#include "farm/grid/OwnFarmRecords.h"

#include "core/GameData.h"
#include "core/records/DressData.h"
#include "core/tables/ProductionBaseHolder.h"

using User = UserDataManager;

List<Ref<TileData>> OwnFarmRecords::Tiles() const { return User::GetTileDataList(); }
bool OwnFarmRecords::IsExpanded(int areaId) const { return User::IsExpanded(areaId); }
int OwnFarmRecords::BackgroundId() const { return std::max(User::GetFarmBackgroundId(), 1); }
Ref<ProductionTreeData> OwnFarmRecords::Tree(const PlacedDeco& deco) const {
    return User::GetProductionTreeData(deco.x, deco.y);
}
Ref<ProductionData> OwnFarmRecords::Production(ProductionType type, int x, int y) const {
    if (type == ProductionType::Husbandry) return AtCell(User::GetProductionAnimalItemList(), x, y);
    if (type == ProductionType::Kitchen) return AtCell(User::GetProductionKitchenItemList(), x, y);
    return nullptr;
}
bool OwnFarmRecords::IsUnderBuild(const PlacedDeco& deco) const { return User::IsUnderBuild(deco); }
std::int64_t OwnFarmRecords::BuildStartTime(const PlacedDeco& deco) const {
    return User::GetProductionBuildStartTime(deco);
}
std::int64_t OwnFarmRecords::BuildEndTime(const PlacedDeco& deco) const {
    return User::GetProductionBuildEndTime(deco);
}
List<int> OwnFarmRecords::SelectedDresses() const { return GameData::INSTANCE->dressData->selectedDressIds; }
