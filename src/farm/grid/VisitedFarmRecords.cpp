#include "farm/grid/VisitedFarmRecords.h"

#include "core/records/SocialEntity.h"
#include "core/tables/ProductionBaseHolder.h"

using User = UserDataManager;

List<Ref<TileData>> VisitedFarmRecords::Tiles() const { return User::GetOtherUserFarmDataList(); }
bool VisitedFarmRecords::IsExpanded(int areaId) const { return User::IsOtherUserExpansion(areaId); }
int VisitedFarmRecords::BackgroundId() const { return std::max(User::GetOtherUserFarmBackgroundId(), 1); }
Ref<ProductionTreeData> VisitedFarmRecords::Tree(const PlacedDeco& deco) const {
    return User::GetOtherUserProductionTreeData(deco);
}
Ref<ProductionData> VisitedFarmRecords::Production(ProductionType type, int x, int y) const {
    if (type == ProductionType::Husbandry) return AtCell(User::GetOtherUserProductionAnimalItemList(), x, y);
    if (type == ProductionType::Kitchen) return AtCell(User::GetOtherUserProductionKitchenItemList(), x, y);
    return nullptr;
}
bool VisitedFarmRecords::IsUnderBuild(const PlacedDeco& deco) const {
    return User::IsOtherUserUnderBuild(deco);
}
std::int64_t VisitedFarmRecords::BuildStartTime(const PlacedDeco& deco) const {
    return User::GetOtherUserProductionBuildStartTime(deco);
}
std::int64_t VisitedFarmRecords::BuildEndTime(const PlacedDeco& deco) const {
    return User::GetOtherUserProductionBuildEndTime(deco);
}
List<int> VisitedFarmRecords::SelectedDresses() const {
    Ref<Profile> owner = User::FindUserProfileData(User::GetOtherUserId());
    return owner ? owner->selectedDressIds : nullptr;
}
