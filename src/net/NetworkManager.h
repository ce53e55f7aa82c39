#pragma once

#include <string>
#include <type_traits>

#include "core/SingletonComponent.h"
#include "engine/base/Map.h"
#include "net/ApiCall.h"
#include "net/ServerReply.h"

class DockModule;
class DummyNetworkManager;
class FarmEdits;
class ShopModule;
struct AchieveQuestReq;
struct AllBeCollectableReq;
struct BuyDecoReq;
struct CancelOrderReq;
struct CancelQuestReq;
struct CompleteBuildFacilityReq;
struct ExpandFarmReq;
struct ExpandProductionSlotAnimalReq;
struct ExpandProductionSlotKitchenReq;
struct ExpandWarehouseReq;
struct FacilityBuyReq;
struct FinishStoryGeneralReq;
struct FinishStoryProductionReq;
struct FinishStoryReq;
struct FollowUserReq;
struct FunctionUpGradesReq;
struct GetBonusEventReq;
struct GetFollowListReq;
struct GetModelChangeTokenReq;
struct GetOtherUserFarmDataReq;
struct GetOtherUserProfileReq;
struct GetPicnicEventReq;
struct GetRecommendedGameListRes;
struct GetSocialCountReq;
struct HarvestPlantReq;
struct LevelUpReq;
struct ModelChangeReq;
struct ModelChangeRes;
struct MoveDecoReq;
struct OpenPresentReq;
struct PicnicEventDeliverReq;
struct PicnicEventDeliverRes;
struct PlaceDecoReq;
struct PlaceOrderReq;
struct PlantSeedReq;
struct PresentBox;
struct PutAwayDecoReq;
struct RankUpDecoReq;
struct ReceiveInboxReq;
struct ReceiveInboxRes;
struct RemoveCardNewReq;
struct RemoveDecoNewReq;
struct ReviewCheckReq;
struct SellItemReq;
struct SellSpecialItemReq;
struct ShortenBuildFacilityReq;
struct ShortenOrderWaitReq;
struct ShortenOrderWaitWithVideoReq;
struct ShortenPresentWaitReq;
struct ShortenProductionAnimalReq;
struct ShortenProductionKitchenReq;
struct ShortenProductionTreeReq;
struct ShortenProductionTreeVideoReq;
struct ShortenQuestWaitReq;
struct ShortenSeedGrowthReq;
struct ShortenSeedGrowthWithVideoReq;
struct StartBuildFacilityReq;
struct StartPresentDeliveryReq;
struct StartProductionItemAnimalReq;
struct StartProductionItemKitchenReq;
struct StartProductionItemTreeReq;
struct TakeProductionItemAnimalReq;
struct TakeProductionItemKitchenReq;
struct TakeProductionItemTreeReq;
struct UseSpecialReq;
struct WelcomePackageData;

// How the game talks to its server. Calls wait in one queue and go out one at a time, since every answer
// brings the key of the next request. Features change the player's state first and report it here; no failure
// takes a change back. A failure that nobody expects ends the queue and leads the player back to the title.
class NetworkManager : public SingletonComponent<NetworkManager> {
public:
    bool useRawData = false;                                // for development: bodies are plain JSON
    bool useClientJson = false;                             // a login leaves the tables alone
    int requestDelaySeconds = 0, responseDelaySeconds = 0;  // for development: about so slow
    float waitBeforeStartTransmission = 1;                  // of farm actions, for others to join them
    bool holdsFarmActions = false;                          // for development
    bool offlineMode = false;
    Ref<DockModule> dockModule;  // the calls of the dock
    Ref<ShopModule> shopModule;  // and those of the shops

    // ---- The queue (NetworkManager.cpp)
    // Sends any call of the API: `Post(Api::LuckyBagDraw, request, callback, {this,
    // &LotteryManager::OnDrawn})`. The handlers run before the callback.
    template <class Request, class Response>
    void Post(const Endpoint<Request, Response>& to, const std::type_identity_t<Request>& request,
              const NetworkCallback& callback = {},
              const std::type_identity_t<Action<Ref<Response>>>& onSuccess = {},
              const Action<int, int>& onFailure = {}) {
        Ref<ApiCall> call = MakeCall(to, &request);
        call->callback = callback;
        if (onSuccess)
            call->onSuccess = [onSuccess](const AnyRef& record, const HttpExchange&) {
                onSuccess(Ref<Response>(record));
            };
        call->onFailure = onFailure;
        Post(call);
    }
    void Post(const Ref<ApiCall>& call);
    Ref<ApiCall> MakeCall(const EndpointInfo& to, const void* request) const;
    // The same for a routine, which awaits the reply.
    template <class Request, class Response>
    Reply<Response> Ask(const Endpoint<Request, Response>& to, const std::type_identity_t<Request>& request) {
        Reply<Response> reply;
        Post(to, request, reply, {this, [reply](Ref<Response> answer) { reply.Take(answer); }});
        return reply;
    }
    QueueTurn TakeTurn();  // for what is no request, but must not happen between two of them
    int GetQueueCount() const { return queue.size(); }
    void Reset();  // the game begins anew at the title
    std::string GetRedirectLocation() const {
        return redirectLocation;
    }  // a page for the player to read, or empty

    void SetOfflineMode();  // for the tutorial: what the player does stays on the device
    void SetOnlineMode();
    void ReloadOfflineMode(bool isTest);  // as the chosen server has it

    void OnCreated() override;
    void OnUpdate() override;

    // ---- The way in, and news (calls/SessionCalls.cpp)
    void CreateUser(const NetworkCallback& callback);
    void CreateSession(const NetworkCallback& callback);
    void GetAssetList(const NetworkCallback& callback);
    void Login(const NetworkCallback& callback);
    void SessionAndLogin(const NetworkCallback& callback);
    void SessionAndAssetDownload(const NetworkCallback& callback);
    void GetSyncData(const NetworkCallback& callback);

    // ---- Pages and files of other servers (calls/WebCalls.cpp)
    void AccessNoticeHead(const NetworkCallback& callback);   // when the notice page last changed
    static bool CheckNoticeModifiedAndUpdateAccessHistory();  // the player should see it
    void GetRecommendedGamesList(const Action<Ref<GetRecommendedGameListRes>>& onSuccess,
                                 const Action<int, int>& onFailure);
    void GetLinkList(const NetworkCallback& callback);

    // ---- Edits of the farm, which travel together (calls/FarmActions.cpp)
    void PlaceDeco(const PlaceDecoReq& request);
    void MoveDeco(const MoveDecoReq& request);
    void PutAwayDeco(const PutAwayDecoReq& request);
    void PlantSeed(const PlantSeedReq& request);
    void ShortenSeedGrowth(const ShortenSeedGrowthReq& request);
    void ShortenSeedGrowthWithVideo(const ShortenSeedGrowthWithVideoReq& request);
    void HarvestPlant(const HarvestPlantReq& request);
    void ExpandGarden(const ExpandFarmReq& request);
    void TakeProductionItemTree(const TakeProductionItemTreeReq& request);
    void ShortenProductionTree(const ShortenProductionTreeReq& request);
    void ShortenProductionTreeVideo(const ShortenProductionTreeVideoReq& request);
    void StartProductionItemTree(const StartProductionItemTreeReq& request);
    void UpdateFarm(const NetworkCallback& callback);  // sends what is pending now
    void PostQueuedFarmActions();                      // if there is any
    void GetCoreData(const NetworkCallback& callback);
    void GetTileData(const NetworkCallback& callback);

    // ---- Facilities, production and the warehouse (calls/ProductionCalls.cpp)
    void StartBuildFacility(StartBuildFacilityReq request, const NetworkCallback& callback);
    void ShortenBuildFacility(const ShortenBuildFacilityReq& request, const NetworkCallback& callback);
    void CompleteBuildFacility(const CompleteBuildFacilityReq& request, const NetworkCallback& callback,
                               int facilityDecoId);
    void FacilityBuy(const FacilityBuyReq& request, const NetworkCallback& callback);
    void UpGradeFunction(const FunctionUpGradesReq& request, const NetworkCallback& callback);
    void StartProductionItemAnimal(const StartProductionItemAnimalReq& request,
                                   const NetworkCallback& callback);
    void ShortenProductionAnimal(const ShortenProductionAnimalReq& request, const NetworkCallback& callback);
    void TakeProductionItemAnimal(const TakeProductionItemAnimalReq& request,
                                  const NetworkCallback& callback);
    void ExpandProductionSlotAnimal(const ExpandProductionSlotAnimalReq& request,
                                    const NetworkCallback& callback);
    void StartProductionItemKitchen(const StartProductionItemKitchenReq& request,
                                    const NetworkCallback& callback, bool consumedJewel);
    void ShortenProductionKitchen(const ShortenProductionKitchenReq& request,
                                  const NetworkCallback& callback);
    void TakeProductionItemKitchen(const TakeProductionItemKitchenReq& request,
                                   const NetworkCallback& callback);
    void ExpandProductionSlotKitchen(const ExpandProductionSlotKitchenReq& request,
                                     const NetworkCallback& callback);
    void AllBeCollectableItems(const AllBeCollectableReq& request, const NetworkCallback& callback);
    void DecosAddProduction(int decoId, const NetworkCallback& callback);
    void ExpandWarehouse(const ExpandWarehouseReq& request, const NetworkCallback& callback);
    void ExpandWarehouseByVideo(const NetworkCallback& callback);
    void GetProductionAnimalList(const NetworkCallback& callback);
    void GetProductionKitchenList(const NetworkCallback& callback);
    void GetProductionTreeList(const NetworkCallback& callback);
    void GetProductionFacilityList(const NetworkCallback& callback);

    // ---- Orders, present boxes and the inbox (calls/OrderCalls.cpp)
    void GetOrderList(const NetworkCallback& callback);
    void PlaceOrder(const PlaceOrderReq& request, const NetworkCallback& callback, bool consumedJewel);
    void CancelOrder(const CancelOrderReq& request, const NetworkCallback& callback);
    void ShortenOrderWait(const ShortenOrderWaitReq& request, const NetworkCallback& callback);
    void ShortenOrderWaitWithVideo(const ShortenOrderWaitWithVideoReq& request,
                                   const NetworkCallback& callback);
    void GetPresentList(const NetworkCallback& callback);
    void StartPresentDelivery(const StartPresentDeliveryReq& request, const NetworkCallback& callback);
    void ShortenPresentWait(const ShortenPresentWaitReq& request, const NetworkCallback& callback);
    void OpenPresent(const Ref<PresentBox>& presentToOpen, const OpenPresentReq& request,
                     const NetworkCallback& callback, bool consumedJewel);
    void GetHeartData(const NetworkCallback& callback);
    // Counts the entries from `offset` on; they are added to those known, or take their place, or neither.
    void GetInboxList(const NetworkCallback& callback, int offset, bool readsMore, bool isRefresh);
    void GetInboxHistoryList(const NetworkCallback& callback);
    void ReceiveInbox(const ReceiveInboxReq& request, const NetworkCallback& callback);

    // ---- What the player holds (calls/InventoryCalls.cpp)
    void GetItemList(const NetworkCallback& callback);
    void GetDecoList(const NetworkCallback& callback);
    void GetCardList(const NetworkCallback& callback);
    void RemoveCardNew(const RemoveCardNewReq& request, const NetworkCallback& callback);
    void GetDecoRanks(const NetworkCallback& callback);
    void RankUpDeco(const RankUpDecoReq& request, const NetworkCallback& callback);
    void BuyDeco(const BuyDecoReq& request, const NetworkCallback& callback);
    void SellItem(const SellItemReq& request, const NetworkCallback& callback);
    void SellSpecialItem(const SellSpecialItemReq& request, const NetworkCallback& callback);
    void RemoveDecoNew(const RemoveDecoNewReq& request, const NetworkCallback& callback);
    void UseSpecial(const UseSpecialReq& request, const NetworkCallback& callback);
    void GetSpecialItemStatusData(const NetworkCallback& callback);
    Reply<ModelChangeRes> ModelChange(const ModelChangeReq& request);
    void GetModelChangeToken(const GetModelChangeTokenReq& request, const NetworkCallback& callback);
    void StoreFavoriteStateChange(int decoId, bool state);
    void PostFavoriteStateChangesIfChanged();
    void IncreasePlayerLevel(const LevelUpReq& request, const NetworkCallback& callback);
    void SetLevelup() { ++addLevel; }  // one more to report with the next call

    // ---- Shops (calls/ShopCalls.cpp)
    void GetPayShopEnabled(const NetworkCallback& callback);
    void GetDailyShopList(int id, const NetworkCallback& callback);
    static void QueueWelcomePackPopupsToShow(const Ref<WelcomePackageData>& packages);

    // ---- Timed events (calls/EventCalls.cpp)
    void GetPicnicEvent(const GetPicnicEventReq& request, const NetworkCallback& callback);
    Reply<PicnicEventDeliverRes> PicnicEventDeliver(const PicnicEventDeliverReq& request);
    void PicnicEventItemReload(int charaId, const NetworkCallback& callback);
    void GetBonusEventData(const GetBonusEventReq& request, const NetworkCallback& callback);

    // ---- Quests (calls/QuestCalls.cpp)
    void GetQuestList(const NetworkCallback& callback);
    void AchieveQuest(const AchieveQuestReq& request, const NetworkCallback& callback);
    void CancelQuest(const CancelQuestReq& request, const NetworkCallback& callback);
    void ShortenQuestWait(const ShortenQuestWaitReq& request, const NetworkCallback& callback);
    void WatchQuestRewardVideo(const NetworkCallback& callback);
    void GetRewardVideoCounts(const NetworkCallback& callback);

    // ---- Other players, and what the player shows them (calls/SocialCalls.cpp)
    // Those that answer something keep what they fetch for a while. False: what is known still holds, nothing
    // was sent, and the callback is never called.
    bool GetSocialCount(const GetSocialCountReq& request, const NetworkCallback& callback);
    bool AddToCachedFollowerList(GetFollowListReq request, const NetworkCallback& callback,
                                 bool isChangeSortType);
    bool AddToCachedFollowList(GetFollowListReq request, const NetworkCallback& callback,
                               bool isChangeSortType);
    bool GetRecentlyUserList(const NetworkCallback& callback);
    void GetRecommendUserList(const NetworkCallback& callback);
    bool GetOtherUserProfile(GetOtherUserProfileReq request, const NetworkCallback& callback);
    void GetOtherUserFarmData(const GetOtherUserFarmDataReq& request, const NetworkCallback& callback);
    void LikeUser(int userToLikeId, const NetworkCallback& callback);
    void FollowUser(const FollowUserReq& request, const NetworkCallback& callback);
    void UnfollowUser(const FollowUserReq& request, const NetworkCallback& callback);
    void UpdateProfileIcon(const NetworkCallback& callback);
    void GetProfileIconList(const NetworkCallback& callback);
    void CheckProfileIcons(const List<int>& iconIds, const NetworkCallback& callback);
    void UpdateGardenIsPrivate(const NetworkCallback& callback);
    void RenameFarm(const std::string& newFarmName, const NetworkCallback& callback);

    // ---- Stories and the review (calls/StoryCalls.cpp)
    void GetStoryStatus(const NetworkCallback& callback);
    void FinishStoryInit(const FinishStoryReq& request, const NetworkCallback& callback);
    void FinishStoryProduction(const FinishStoryProductionReq& request, const NetworkCallback& callback);
    void FinishStoryOrder(const FinishStoryReq& request, const NetworkCallback& callback);
    void FinishStoryGeneral(const FinishStoryGeneralReq& request, const NetworkCallback& callback);
    void ReviewCheck(const ReviewCheckReq& request, const NetworkCallback& callback);
    void GetReviewStatus(const NetworkCallback& callback);

private:
    void Enqueue(const Ref<ApiCall>& call);
    void UpdateApiObjectQueue(float seconds);
    void Advance(const Ref<ApiCall>& call);
    Routine Send(Ref<ApiCall> call);
    void RaiseNetworkError(const Ref<ApiCall>& failed);
    void OnPause(bool isPaused);

    template <class Request>
    void AddFarmAction(const char* type, const Request& request);
    void SendFarmActionsWhenDue(float seconds);

    List<Ref<ApiCall>> queue;
    DataVersions versions;
    std::string redirectLocation;
    float timeoutElapse = 0;  // spent connecting since the queue was last empty, or had a prompt answer
    Handle<DummyNetworkManager> dummyNetwork;

    Ref<FarmEdits> farmEdits;
    float waitElapsed = 0;  // by the farm's edits, for others to join them

    Map<int, bool> favoriteDecoChanges;
    int addLevel = 0;
};
