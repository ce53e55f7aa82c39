#pragma once

#include <string>

#include "core/records/Lang.h"
#include "core/records/PresentType.h"
#include "core/records/QuestType.h"
#include "engine/base/Action.h"
#include "engine/base/List.h"
#include "engine/base/Map.h"
#include "engine/base/Set.h"

struct Deco;
struct DailyShopItem;
struct FarmData;
struct Inbox;
struct Jewel;
struct Level;
struct LimitedShopItemGroup;
struct LimitedShopList;
struct OrderData;
struct OrderIngredient;
struct Picnic;
struct PicnicOrder;
struct PicnicReward;
struct PresentBox;
struct PresentBoxItem;
struct ProductionData;
struct ProductionFacilityData;
struct ProductionTreeData;
struct Profile;
struct QuestData;
struct RecycleHistory;
struct RecycleShopHistory;
struct SocialCountData;
struct SpecialItemStatus;
struct SyncEntity;
struct TileData;
struct UpdatedStatus;
struct VirtualCurrencyLimitedShopItem;
struct Warehouse;
struct WelcomePackage;
struct WelcomePackageStatus;
enum class DockBuildingStateType : int;
enum class RewardVideoType : int;

// A deco on the farm, as far as the player's state knows it: the cell is that of its anchor.
struct PlacedDeco {
    int decoId = 0;
    int x = 0, y = 0;
};

// Reads and changes the player's state under the rules of the game; everybody above goes through here. A
// change holds at once and raises its events; the caller reports it to the server afterwards. Adding stops
// silently at the limits of MaxDirectory. Spending checks nothing: ask CountDirectory first. What isn't there
// is answered with null, 0, false or an empty text. Lists and maps are the live ones, not copies. Times are
// milliseconds on the server's clock (CommonUtil::DeviceTime).
class UserDataManager {
public:
    // ---- Currencies, experience and levels (userdata/Currencies.cpp)
    static constexpr int ORDER_NORMAL_BONUS_RATE = 10;  // rates are in tenths

    static int GetCoin();
    static int GetFreeJewel();
    static int GetPayJewel();
    static int GetTotalJewel();
    static int GetSubscriptionPoint();
    static int GetRecyclePoint();
    static int GetLevel();
    static int GetXp();
    static Ref<Level> GetNextLevel();      // null at the highest
    static int GetExpToNextLevel();        // 0 at the highest level
    static float GetExpToNextLevelRate();  // the part of it that is done
    static bool IsReviewed();
    static List<Ref<RecycleHistory>> GetRecycleHistories();
    static List<Ref<RecycleShopHistory>> GetRecycleShopHistories();

    static void SetLevel(int level);
    static void SetExp(int xp);
    static void SetCoin(int coins);
    static void SetFreeJewel(int jewels);
    static void SetPayJewel(int jewels);
    static void SetReviewed();

    static void AddCoin(int amount, bool doNotUpdateQuest = false);
    static void UseCoin(int amount);
    static void AddFreeJewel(int amount);
    static void AddPayJewel(int amount);  // bought ones are never cut
    static void UseJewel(int amount);     // bought ones first
    static void UsePayJewel(int amount);
    static void UseFreeJewel(int amount);
    static void AddRecyclePoints(int amount);
    static void UseRecyclePoints(int amount);
    static void AddSubscriptionPoints(int amount);
    static void UseSubscriptionPoints(int amount);
    static void AddExp(int amount);                // raises no level: CheckLevelUp does
    static void CheckLevelUp(bool waitForServer);  // one level at most
    static void LevelUp();
    static void RaiseQuestEvent(QuestType type, int code, int amount);

    static int RecyclePointToCalculate(int decoId, int decoCount);  // what so many copies are worth
    static void AddRecycleHistory(int decoId, int decoCount, std::int64_t recycledAt, int recyclePoint);
    static void AddRecycleShopHistory(int discount, std::int64_t purchasedAt, int recyclePoint,
                                      int recycleShopId);
    static int CalcBonusOrderXp(int baseXp, int bonusRate);
    static int CalcBonusOrderCoin(int baseCoin, int bonusRate);

    // ---- Items, decos, cards, icons, dresses and the warehouse (userdata/Inventory.cpp)
    static int GetItemCount(int itemId);
    static bool IsSufficientUseItemNum(int itemId, int amount);
    static bool UseItem(int itemId, int amount);  // false, and nothing is spent, when there are too few
    static void AddItem(int itemId, int amount, bool raiseHarvestQuestEvent);
    static bool IsProductionItem(int itemId);  // such items lie in the warehouse
    static int GetItemTypeCount();
    static int GetItemTotalCount();  // what lies in the warehouse
    static Map<int, int> GetItemDict();
    static void SetItemDict(const Map<int, int>& items);

    static int GetDecoCount(int decoId);  // in stock
    static void AddDeco(int decoId, int amount, bool doNotUpdateQuests = false,
                        bool beforePutAwayFarmDeco = false);
    static bool UseDeco(int stockId, int amount);
    static bool IsSufficientUseDecoNum(int stockId, int amount);
    static int GetDecoTypeCount();
    static Map<int, int> GetDecoDict();
    static void SetDecoDict(const Map<int, int>& decos);
    static bool IsDecoNew(int stockId);
    static void RemoveDecoFromNewList(int stockId);
    static bool NeverHadDeco(int stockId);
    static int CountNumPlacedDecos(int decoId);  // on the farm, all variants of it

    static bool HaveCard(int id);
    static void AddCard(int id);
    static int GetCardCount();
    static int GetNewCardCount();
    static List<int> GetCards();
    static List<int> GetNewCards();
    static bool IsCardNew(int id);
    static void RemoveFromNewCardsList(int id);
    static void SetRankUpReceivedCardId(int id);
    static int GetAndConsumeRankUpReceivedCardId();
    static bool HaveProfileIcon(int id);
    static void AddProfileIcon(int id);
    static bool HasCharaDress(int id);  // a default dress counts as owned
    static void AddCharaDress(int id);

    static int GetWarehouseLevel();
    static void SetWarehouseLevel(int level);
    static void AddWarehouseLevel();
    static Ref<Warehouse> GetNextWarehouseLevel();
    static int GetWarehouseCapacity(bool countMovieExpand);  // with the places that videos gave
    static int GetWarehouseWatchVideoCount();

    // ---- Limits (userdata/Limits.cpp)
    static bool WillExceedUpperLimitIfReceive(PresentType type, int code, int amount);

    // ---- Farm tiles and expansions (userdata/Tiles.cpp)
    static constexpr int START_EXPANSION_OPEN_COUNT = 10;

    static void SetTile(const Ref<TileData>& tile);  // in place of the one on its cell
    static void RemoveTile(int x, int y);
    static List<Ref<TileData>> GetTileDataList();
    static std::int64_t GetLastCropCompleteTime();
    static void SetExpansionId(int id);
    static bool IsExpanded(int id);
    static Set<int> GetExpansionHash();
    static int GetExpansionCost();  // of the next one
    static int GetExpansionUnlockLevel();
    static int GetNowLevelNotExpansionAreaCount();  // how many the level still allows; may be negative

    // ---- Production records (userdata/Production.cpp): each belongs to the deco on its cell
    static constexpr std::int64_t NO_TIME = -62135596800000;  // the year 1, where no record tells a time

    static void AddProductionBuildTime(const Ref<ProductionFacilityData>& facility);
    static void ProductionBuildEnd(const PlacedDeco& deco);
    static void ChangeProductionBuildTime(const PlacedDeco& deco,
                                          const Ref<ProductionFacilityData>& finished);
    static void ChangeProductionBuildTime(const ProductionFacilityData& shortened);
    static std::int64_t GetProductionBuildStartTime(const PlacedDeco& deco);
    static std::int64_t GetProductionBuildEndTime(const PlacedDeco& deco);
    static bool IsUnderBuild(const PlacedDeco& deco);
    static void ChangeBuildPosition(const PlacedDeco& deco, int beforeX, int beforeY);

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
    static bool CanNotHarvestTreeItem(const PlacedDeco& deco, int itemId);
    static std::int64_t CalculationTreeItemCompleteTime(const PlacedDeco& deco, int itemId);
    static void ChangeProductionTreePosition(const PlacedDeco& deco, int beforeX, int beforeY);
    static void ChangeProductionTreeItemID(const PlacedDeco& deco);  // the deco became another variant
    static bool ExistsHazmoInFarm();                                 // Hazelmote walks on the farm

    // ---- Deco identity, ranks and facility grades (userdata/Decos.cpp)
    static int GetDecoBaseId(int decoId);                // the deco that this one is a variant of, or itself
    static int GetDecoStockId(int decoId);               // under which its copies are counted
    static int GetDecoOriginId(int originOrBaseDecoId);  // under which its rank is kept
    static int GetDecoRank(int originId);
    static void SetDecoRank(int originId, int rank);
    static bool GetDecoIsRankUnlocked(int decoId);
    static bool IsOfDecoRankFamily(int decoId, int originDecoId);
    static int GetFunctionGrade(int originId);
    static void SetFunctionGrade(int originId, int grade);
    static std::int64_t CalcLengthGradeUpTimeBonus(std::int64_t time, int decoId);  // to take off the time
    static float CalcLengthGradeUpTimeBonus(float time, int decoId);
    static int CalcExtraGradeUpXPBonus(const List<Ref<OrderIngredient>>& ingredients);  // the base included
    static int CalcExtraGradeUpCoinBonus(const List<Ref<OrderIngredient>>& ingredients);

    // ---- The new player and the device's settings (userdata/NewPlayer.cpp)
    static void InitUserData();
    static void ResetUserData();
    static void InitTile();
    static void InitTutorialOrders();
    static void InitTutorialPresent();
    static void CalcOrderXpCoinFromItems(const List<Ref<OrderIngredient>>& items, int& coin, int& xp);
    static void CalcNextBoxId(bool quest, bool doIncrement);  // the box that the next delivery brings
    static int GetNextPresentBoxId();
    static void InitInitialLang();
    static void SetLang(Lang lang);  // doesn't save
    static Lang GetLang();
    static bool IsLangEn();
    static std::string GetLangString();
    static bool ConvertStringToLang(const std::string& text, Lang& lang);
    static void SetFarmName(const std::string& name);
    static std::string GetFarmName();
    static void SetFarmNameLang(Lang lang);
    static std::string GetFarmNameLangString();
    static Lang GetFarmNameLang();
    static void SetSEVolume(float volume);
    static void SetBGMVolume(float volume);
    static void SetPresentNotificationEnabled(bool enabled);
    static bool GetPresentNotificationEnabled();
    static void SetCompleteProduceNotificationEnabled(bool enabled);
    static bool GetCompleteProduceNotificationEnabled();
    static void SetCompleteCowProductionNotificationEnabled(bool enabled);
    static bool GetCompleteCowProductionNotificationEnabled();
    static void SetCompleteChickenProductionNotificationEnabled(bool enabled);
    static bool GetCompleteChickenProductionNotificationEnabled();
    static void SetArrivedShipNotificationEnabled(bool enabled);
    static bool GetArrivedShipNotificationEnabled();
    static void SetSecretFlowerbedReloadActionNotificationEnabled(bool enabled);
    static bool GetSecretFlowerbedReloadActionNotificationEnabled();
    static void SetSecretFlowerbedStepUpNotificationEnabled(bool enabled);
    static bool GetSecretFlowerbedStepUpNotificationEnabled();
    static void SetProdEventShowRanking(bool enabled);
    static bool GetProdEventShowRanking();
    static void SetStoryToDone(int eventGroupId);
    static bool CheckStoryHasBeenDone(int eventGroupId);
    static List<int> CreateListOfSeenPopupIds(int actionType);
    static void RefreshInboxBadge();
    static bool CollectableInboxItemsMoreThanZero();

    // ---- Presents and present boxes (userdata/Presents.cpp)
    static void AddPresentItem(PresentType type, int code, int amount, UpdatedStatus& status,
                               bool convertDuplicatedIconCardToXP);
    static Ref<UpdatedStatus> AddPresentItems(const List<Ref<PresentBoxItem>>& items,
                                              bool forceWaitForMoveIcons);
    static Ref<UpdatedStatus> AddWelcomePackageItems(const List<Ref<WelcomePackage>>& rows,
                                                     bool forceWaitForMoveIcons);
    static Ref<UpdatedStatus> AddLimitedShopItems(const LimitedShopItemGroup& group,
                                                  bool forceWaitForMoveIcons);
    static void EnqueuePresentItemsForMoving(const List<Ref<PresentBoxItem>>& items);
    static List<Ref<PresentBoxItem>> DequeuePresentItemsForMoving();  // null when the queue is empty
    static void IncrementQueuedPresentOpens();
    static void DecrementQueuedPresentOpens();
    static int GetNumQueuedPresentOpens();
    static List<Ref<PresentBox>> GetPresentBoxes();
    static int GetPresentCount();
    static Ref<PresentBox> FindPresentBoxById(int id);
    static Ref<PresentBox> FindPresentBoxByIndex(int index);
    static Ref<PresentBox> FindPresentBeingDelivered();
    static bool IsThereDeliveryPresent();
    static void SetPresentUnlocking(int presentId, const Action<>& onSuccess);  // starts its delivery
    static void SetDeliveryPresentDataInvalidFlag(bool invalid);
    static bool GetDeliveryPresentDataInvalid();
    static void RemovePresentData(const PresentBox& box);
    static bool CheckDecoInList(int decoId, const List<List<int>>& lists);
    static Ref<Deco> DebugFindRandomDecoWithRarity(const List<Ref<Deco>>& decos, int rarity);

    // ---- Orders and their bonus (userdata/Orders.cpp)
    static Ref<OrderData> CreateAndAddReplaceOrderData(int buttonId, int xp, int coin, int jewel,
                                                       std::int64_t unlockTime,
                                                       const List<Ref<OrderIngredient>>& ingredients);
    static Ref<OrderData> GetOrderData(int slot);
    static void TrashOrderData(int slot);   // the slot waits for its next order
    static void RemoveOrderData(int slot);  // the slot itself goes
    static void UpdateOrderData(const Ref<OrderData>& order);
    static Map<int, Ref<OrderData>> GetOrderDataDict();
    static void SetOrderDataDict(const Map<int, Ref<OrderData>>& orders);
    static bool IsOrderBonusHolding(std::int64_t now);
    static int GetCurrentOrderXpBonusRate(std::int64_t now);
    static int GetCurrentOrderCoinBonusRate(std::int64_t now);
    static float GetOrderBonusRemainingTime(std::int64_t now);  // seconds

    // ---- Quests, reward videos and special items (userdata/Quests.cpp)
    static void AddQuestPoints(int amount);
    static void SetQuestPoints(int amount);
    static int GetQuestPoints();
    static int GetTotalQuestPoints();
    static int GetQuestBoxId();
    static List<Ref<QuestData>> GetQuestData();
    static bool AreRewardVideoQuestsAvailable();
    static List<Ref<QuestData>> GetRewardQuestInstances();
    static Ref<QuestData> FindRewardVideoQuestData(int id);
    static void IncreaseRewardQuestWatchCount(int id);
    static List<Ref<QuestData>> GetAvailableRewardQuestInstances();  // null when there is none
    static bool IsAvailableVideoQuest(int id);
    static bool CanWatchRewardVideo(RewardVideoType type);
    static bool CanWatchRewardVideo(RewardVideoType type, std::int64_t now);
    static void AddToRewardVideoCount(RewardVideoType type, std::int64_t now);
    static Map<int, Ref<SpecialItemStatus>> GetSpecialItemStatus();
    static void UseSpecialItem(int itemId, int amount);

    // ---- Other players (userdata/Social.cpp)
    static Ref<Profile> FindUserProfileData(int userId);
    static void RemoveOldOtherProfileDatas();
    static List<int> GetNonCachedProfileDataIdList(const List<int>& userIds);
    static void MakeRoomInProfileCacheForNewDatas(int count);
    static List<Ref<Profile>> GetSocialProfileList();
    static void ResetSocialListCacheData();
    static void InvalidateFollowListCache();
    static void InvalidateFollowerListCache();
    static void InvalidateFollowFollowerListCaches();
    static Ref<SocialCountData> GetSocialCount(int userId);
    static Ref<SocialCountData> GetPlayerSocialCount();
    static bool ArePlayerSocialCountsValid();
    static void AddFollowToCache(int userId);
    static void RemoveFollowFromCache(int userId);
    static List<int> GetFollowList();
    static List<int> GetFollowerList();
    static List<int> GetRecentlyList();
    static void OtherUserFollow(int userId);
    static void OtherUserUnfollow(int userId);
    static bool IsFollowing(int userId);
    static bool IsFollowed(int userId);

    static int GetOtherUserId();  // the visited farm's
    static void SetOtherUserId(int userId);
    static void GetOtherUserFarmNameLangFromProfile(const Ref<Profile>& profile, std::string& farmName,
                                                    Lang& lang);
    static List<Ref<TileData>> GetOtherUserFarmDataList();
    static bool IsOtherUserExpansion(int id);
    static void InitRecommendFarm();
    static Ref<ProductionTreeData> GetOtherUserProductionTreeData(const PlacedDeco& deco);
    static List<Ref<ProductionData>> GetOtherUserProductionAnimalItemList();
    static List<Ref<ProductionData>> GetOtherUserProductionKitchenItemList();
    static bool IsOtherUserUnderBuild(const PlacedDeco& deco);
    static std::int64_t GetOtherUserProductionBuildStartTime(const PlacedDeco& deco);
    static std::int64_t GetOtherUserProductionBuildEndTime(const PlacedDeco& deco);
    static bool OtherUserFarmDataExists();
    static void ResetOtherUserFarmData();

    static int GetNumUsersLiked();
    static int CalcRemLikes();
    static bool HaveLikesRemaining();
    static bool HaveLikedUser(int userId);
    static int GetProfileIconId();
    static void SetProfileIconId(int iconId);
    static List<int> GetOwnedProfileIcons();
    static bool IsProfileIconNew(int id);
    static bool IsFarmPrivate();
    static void SetIsFarmPrivate(bool isPrivate);
    static int GetPrivateMode();
    static void SetPrivateMode(int mode);
    static int GetUserId();
    static int GetDefaultSocialSortType();
    static void SetDefaultSocialSortType(int sortType);
    static bool IsRetentionSocialSortType();
    static void SetIsRetentionSocialSortType(bool retain);

    // ---- Shops (userdata/Shops.cpp)
    static bool GetDailyShopSeen();
    static void SetDailyShopSeen();
    static bool GetLimitedShopSeen();
    static void SetLimitedShopSeen();
    static bool GetVirtualCurrencyLimitedShopSeen();
    static void SetVirtualCurrencyLimitedShopSeen();
    static bool GetWelcomePackSeen();
    static void SetWelcomePacksSeen();
    static List<Ref<LimitedShopList>> GetLimitedShopLists();
    static Ref<LimitedShopItemGroup> FindLimitedShopGroup(const std::string& productId);
    static Ref<LimitedShopItemGroup> FindLimitedShopGroup(int shopGroupId);
    static Ref<VirtualCurrencyLimitedShopItem> FindVirtualCurrencyShopItem(int itemId);
    static Ref<WelcomePackageStatus> FindWelcomePackageStatus(int packageId);
    static void SetWelcomePackageStatusPurchased(int packageId);
    static std::string GetIapProductCostText(const std::string& productId);
    static bool GetPayShopEnabled();
    static void AddJewel(const Jewel& pack);

    // ---- The picnic event (userdata/Picnic.cpp)
    static constexpr int PICNIC_POINT_4_CHAR = 30, PICNIC_POINT_3_CHAR = 20;

    static Ref<Picnic> GetCurrentPicnicData();
    static bool IsPicnicEnabled();
    static bool IsCurrentPicnicEnd();
    static float GetPicnicRemainingTime();  // seconds
    static std::int64_t GetPicnicEndTime();
    static List<Ref<PicnicOrder>> GetPicnicOrders();
    static int GetPicnicOrderCount();
    static List<Ref<PicnicReward>> GetPicnicRewards();
    static List<Ref<PicnicReward>> GetPicnicRewards(int currentPoint);  // releases them
    static int GetPicnicEventTypeId();
    static std::string GetPicnicEventName();
    static int GetPicnicTotalPoint();
    static int GetPreviousPicnicPoint();
    static int GetNextPicnicRewardPoint();
    static float GetPicnicPointGaugeValue();
    static int GetNextPicnicPoint();
    static bool PicnicAddPoint(int add);
    static Ref<PicnicOrder> PicnicDeliver(int charaId);
    static bool NeedsUpdatePicnic();
    static void PicnicResetReloadCount();
    static int GetPicnicItemReloadRemainingCount();
    static bool IsRemainingPicnicItemReloadCount();
    static bool CanWatchPicnicItemReloadNow();
    static void DebugPicnicSetId();

    // ---- Other switches (userdata/Switches.cpp)
    static int GetHeartCount();
    static void SetHeartCount(int hearts);
    static void SetDockBuildingType(DockBuildingStateType type);  // doesn't save
    static DockBuildingStateType GetDockBuildingType();
    static bool IsDockCantBuild();
    static bool IsDockBuildOrBuildRear();
    static bool IsDockOpen();
    static bool GetDockUnlocked();  // by the server
    static void SetSecretFlowerGardenUnLock(bool isUnlock);
    static bool GetSecretFlowerGardenUnLock();
    static bool IsFavoriteDeco(int decoId);
    static void ChangeFavoriteState(int decoId, bool state);
    static int GetFarmBackgroundId();
    static int GetOtherUserFarmBackgroundId();
    static Ref<SyncEntity> GetLatestSyncData();
    static void ClearSyncData();
};
