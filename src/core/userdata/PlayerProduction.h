#pragma once

#include <cstdint>

#include "core/userdata/PlacedDeco.h"
#include "engine/base/List.h"

struct Facility;
struct ProductionData;
struct ProductionFacilityData;
struct ProductionTreeData;

// Production records: each belongs to the deco on its cell. See UserDataManager.
class PlayerProduction {
public:
    static constexpr std::int64_t NO_TIME = -62135596800000;  // the year 1; returned if there is no record

    static void AddProductionBuildTime(const Ref<ProductionFacilityData>& facility);
    static void ProductionBuildEnd(const PlacedDeco& deco);
    static void ChangeProductionBuildTime(const PlacedDeco& deco,
                                          const Ref<ProductionFacilityData>& finished);
    static void ChangeProductionBuildTime(const ProductionFacilityData& shortened);
    static std::int64_t GetProductionBuildStartTime(const PlacedDeco& deco);
    static std::int64_t GetProductionBuildEndTime(const PlacedDeco& deco);
    static bool IsUnderBuild(const PlacedDeco& deco);
    static void ChangeBuildPosition(const PlacedDeco& deco, int beforeX, int beforeY);
    // What one more house of this kind costs; null if none can be bought at the player's level.
    static Ref<Facility> GetNextFacilityOffer(int decoId);

    static void ChangeProductionAnimalData(const ProductionData& data);
    static void ChangeProductionAnimalPosition(const PlacedDeco& deco, int beforeX, int beforeY);
    static void SetProductionAnimalItemList(const List<Ref<ProductionData>>& items);
    static List<Ref<ProductionData>> GetProductionAnimalItemList();
    static bool IsProducingSomethingInAnimalFunc(int x, int y);
    static void ChangeProductionKitchenData(const ProductionData& data);
    static void ChangeProductionKitchenPosition(const PlacedDeco& deco, int beforeX, int beforeY);
    static void SetProductionKitchenItemList(const List<Ref<ProductionData>>& items);
    static List<Ref<ProductionData>> GetProductionKitchenItemList();
    static bool IsProducingSomethingInKitchenFunc(int x, int y);

    static void AddProductionTree(const Ref<ProductionTreeData>& tree);
    static Ref<ProductionTreeData> GetProductionTreeData(int x, int y);
    static List<Ref<ProductionTreeData>> GetProductionTreeItemList();
    static void StartProductionTree(const PlacedDeco& deco, std::int64_t duration);
    static void EndProductionTree(const PlacedDeco& deco);
    static void ShortenProductionTree(const PlacedDeco& deco, std::int64_t by);
    // By how many milliseconds jewels shorten a tree's time: at least by `left`, so that what grows there
    // now is ripe.
    static std::int64_t GetTimeForJewels(int jewels, std::int64_t left);
    static bool CanNotHarvestTreeItem(const PlacedDeco& deco, int itemId);
    static std::int64_t CalculationTreeItemCompleteTime(const PlacedDeco& deco, int itemId);
    static void ChangeProductionTreePosition(const PlacedDeco& deco, int beforeX, int beforeY);
    static void ChangeProductionTreeItemID(const PlacedDeco& deco);  // the deco became another variant
    static bool ExistsHazmoInFarm();                                 // Hazelmote walks on the farm
};
