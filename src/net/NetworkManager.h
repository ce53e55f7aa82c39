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
struct OfflineModel;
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
// takes a change back. A failure that the call's EndpointRules don't accept ends the queue and leads the
// player back to the title.
class NetworkManager : public SingletonComponent<NetworkManager> {
public:
    bool useRawData = false;     // for development: bodies are plain JSON
    bool useClientJson = false;  // for development: a login doesn't replace the tables
    int requestDelaySeconds = 0, responseDelaySeconds = 0;  // for development: simulated delays
    float waitBeforeStartTransmission = 1;  // seconds for which farm actions collect in a batch
    bool holdsFarmActions = false;          // for development: farm actions aren't sent
    bool offlineMode = false;               // see SetOfflineMode
    Ref<DockModule> dockModule;
    Ref<ShopModule> shopModule;

    // ---- The queue (NetworkManager.cpp)
    // Calls any endpoint of the API. `receive` puts the answer into the player's state, and only then does
    // the reply succeed.
    //
    //   co_await network->Ask(Api::GetCardList, {}, [](auto& answer) { Show(answer.ownCards); });
    template <class Request, class Response>
    Reply<Response> Ask(const Endpoint<Request, Response>& to,
                        const std::type_identity_t<Request>& request = {},
                        const std::type_identity_t<Func<void(Response&)>>& receive = {},
                        const Func<void(int status, int errorCode)>& onFailure = {}) {
        Reply<Response> reply;
        if (offlineMode && to.rules.isDoneOffline) {
            reply.Succeed();
            return reply;
        }
        Ref<ApiCall> call = MakeCall(to, &request);
        call->reply = reply;
        call->onSuccess = [reply, receive](const AnyRef& record, const HttpExchange&) {
            Ref<Response> answer(record);
            if (receive) receive(*answer);
            reply.Take(answer);
        };
        call->onFailure = onFailure;
        Post(call);
        return reply;
    }
    ServerReply Post(const Ref<ApiCall>& call);
    Ref<ApiCall> MakeCall(const EndpointInfo& to, const void* request) const;
    QueueTurn TakeTurn();  // a turn for something that is no request: see QueueTurn
    int GetQueueCount() const { return queue.size(); }
    void Reset();  // drops all calls, since the game is back at its title
    // The page about the update or maintenance that ended the last session; empty if there is none.
    std::string GetRedirectLocation() const { return redirectLocation; }

    void SetOfflineMode();  // for the tutorial: what the player does stays on the device
    void SetOnlineMode();
    // Offline if ServerData::useDummy of the chosen server says so, but never with `isTest`.
    void ReloadOfflineMode(bool isTest);

    void OnCreated() override;
    void OnUpdate() override;

    // ---- The way in, and news (calls/SessionCalls.cpp)
    // Switches to the farm of this device that the server has. If it has none, the call fails with
    // UNKNOWN_PLAYER and changes nothing; but a farm that was never entered is forgotten, so that a new one
    // can begin.
    ServerReply FindFarm();
    ServerReply CreateUser();
    ServerReply CreateSession();
    ServerReply GetAssetList();
    ServerReply Login();
    ServerReply SessionAndLogin();
    ServerReply SessionAndAssetDownload();  // fetches the list of the files to download, not the files
    ServerReply GetSyncData();

    // ---- Pages and files of other servers (calls/WebCalls.cpp)
    ServerReply AccessNoticeHead();                           // fetches when the notice page last changed
    static bool CheckNoticeModifiedAndUpdateAccessHistory();  // true: the notice page is due to be shown
    Reply<GetRecommendedGameListRes> GetRecommendedGamesList();
    ServerReply GetLinkList();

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
    ServerReply UpdateFarm();      // sends what is pending now
    void PostQueuedFarmActions();  // the same, but only if anything is pending
    ServerReply GetCoreData();
    ServerReply GetTileData();

    // ---- Facilities, production and the warehouse (calls/ProductionCalls.cpp)
    ServerReply StartBuildFacility(StartBuildFacilityReq request);
    ServerReply ShortenBuildFacility(const ShortenBuildFacilityReq& request);
    ServerReply CompleteBuildFacility(const CompleteBuildFacilityReq& request, int facilityDecoId);
    ServerReply FacilityBuy(const FacilityBuyReq& request);
    ServerReply UpGradeFunction(const FunctionUpGradesReq& request);
    ServerReply StartProductionItemAnimal(const StartProductionItemAnimalReq& request);
    ServerReply ShortenProductionAnimal(const ShortenProductionAnimalReq& request);
    ServerReply TakeProductionItemAnimal(const TakeProductionItemAnimalReq& request);
    ServerReply ExpandProductionSlotAnimal(const ExpandProductionSlotAnimalReq& request);
    ServerReply StartProductionItemKitchen(const StartProductionItemKitchenReq& request, bool consumedJewel);
    ServerReply ShortenProductionKitchen(const ShortenProductionKitchenReq& request);
    ServerReply TakeProductionItemKitchen(const TakeProductionItemKitchenReq& request);
    ServerReply ExpandProductionSlotKitchen(const ExpandProductionSlotKitchenReq& request);
    ServerReply AllBeCollectableItems(const AllBeCollectableReq& request);
    ServerReply DecosAddProduction(int decoId);  // asks for a facility that came with a level, but is missing
    ServerReply ExpandWarehouse(const ExpandWarehouseReq& request);
    ServerReply ExpandWarehouseByVideo();
    ServerReply GetProductionAnimalList();
    ServerReply GetProductionKitchenList();
    ServerReply GetProductionTreeList();
    ServerReply GetProductionFacilityList();

    // ---- Orders, present boxes and the inbox (calls/OrderCalls.cpp)
    ServerReply GetOrderList();
    ServerReply PlaceOrder(const PlaceOrderReq& request, bool consumedJewel);
    ServerReply CancelOrder(const CancelOrderReq& request);
    ServerReply ShortenOrderWait(const ShortenOrderWaitReq& request);
    ServerReply ShortenOrderWaitWithVideo(const ShortenOrderWaitWithVideoReq& request);
    ServerReply GetPresentList();
    ServerReply StartPresentDelivery(const StartPresentDeliveryReq& request);
    ServerReply ShortenPresentWait(const ShortenPresentWaitReq& request);
    ServerReply OpenPresent(const Ref<PresentBox>& presentToOpen, const OpenPresentReq& request,
                            bool consumedJewel);
    ServerReply GetHeartData();
    // Fetches the entries from `offset` on. They are added to the known ones (`readsMore`), replace them
    // (`isRefresh`), or are only counted.
    ServerReply GetInboxList(int offset, bool readsMore, bool isRefresh);
    ServerReply GetInboxHistoryList();
    ServerReply ReceiveInbox(const ReceiveInboxReq& request);

    // ---- What the player holds (calls/InventoryCalls.cpp)
    ServerReply GetItemList();
    ServerReply GetDecoList();
    ServerReply GetCardList();
    ServerReply RemoveCardNew(const RemoveCardNewReq& request);
    ServerReply GetDecoRanks();
    ServerReply RankUpDeco(const RankUpDecoReq& request);
    ServerReply BuyDeco(const BuyDecoReq& request);
    ServerReply SellItem(const SellItemReq& request);
    ServerReply SellSpecialItem(const SellSpecialItemReq& request);
    ServerReply RemoveDecoNew(const RemoveDecoNewReq& request);
    ServerReply UseSpecial(const UseSpecialReq& request);
    ServerReply GetSpecialItemStatusData();
    Reply<ModelChangeRes> ModelChange(const ModelChangeReq& request);
    ServerReply GetModelChangeToken(const GetModelChangeTokenReq& request);
    void StoreFavoriteStateChange(int decoId, bool state);
    void PostFavoriteStateChangesIfChanged();
    ServerReply IncreasePlayerLevel(const LevelUpReq& request);
    void SetLevelup() { ++addLevel; }  // the next call is followed by the report of one more level

    // ---- Shops (calls/ShopCalls.cpp)
    ServerReply GetPayShopEnabled();
    ServerReply GetDailyShopList(int id);
    static void QueueWelcomePackPopupsToShow(const Ref<WelcomePackageData>& packages);

    // ---- Timed events (calls/EventCalls.cpp)
    ServerReply GetPicnicEvent(const GetPicnicEventReq& request);
    Reply<PicnicEventDeliverRes> PicnicEventDeliver(const PicnicEventDeliverReq& request);
    ServerReply PicnicEventItemReload(int charaId);
    ServerReply GetBonusEventData(const GetBonusEventReq& request);

    // ---- Quests (calls/QuestCalls.cpp)
    ServerReply GetQuestList();
    ServerReply AchieveQuest(const AchieveQuestReq& request);
    ServerReply CancelQuest(const CancelQuestReq& request);
    ServerReply ShortenQuestWait(const ShortenQuestWaitReq& request);
    ServerReply WatchQuestRewardVideo();
    ServerReply GetRewardVideoCounts();

    // ---- Other players, and what the player shows them (calls/SocialCalls.cpp)
    // Lists and profiles are cached for a while. What the cache holds isn't fetched: the reply succeeds at
    // once.
    ServerReply GetSocialCount(const GetSocialCountReq& request);
    ServerReply AddToCachedFollowerList(GetFollowListReq request, bool isChangeSortType);
    ServerReply AddToCachedFollowList(GetFollowListReq request, bool isChangeSortType);
    ServerReply GetRecentlyUserList();
    ServerReply GetRecommendUserList();  // always fetched
    ServerReply GetOtherUserProfile(GetOtherUserProfileReq request);
    ServerReply GetOtherUserFarmData(const GetOtherUserFarmDataReq& request);
    ServerReply LikeUser(int userToLikeId);
    ServerReply FollowUser(const FollowUserReq& request);
    ServerReply UnfollowUser(const FollowUserReq& request);
    ServerReply UpdateProfileIcon();
    ServerReply GetProfileIconList();
    ServerReply CheckProfileIcons(const List<int>& iconIds);
    ServerReply UpdateGardenIsPrivate();
    ServerReply RenameFarm(const std::string& newFarmName);

    // ---- Stories and the review (calls/StoryCalls.cpp)
    ServerReply GetStoryStatus();
    ServerReply FinishStoryInit(const FinishStoryReq& request);
    ServerReply FinishStoryProduction(const FinishStoryProductionReq& request);
    ServerReply FinishStoryOrder(const FinishStoryReq& request);
    ServerReply FinishStoryGeneral(const FinishStoryGeneralReq& request);
    ServerReply ReviewCheck(const ReviewCheckReq& request);
    ServerReply GetReviewStatus();

private:
    void Enqueue(const Ref<ApiCall>& call);
    void UpdateApiObjectQueue(float seconds);
    void Advance(const Ref<ApiCall>& call);
    Routine Send(Ref<ApiCall> call);
    void RaiseNetworkError(const Ref<ApiCall>& failed);
    void OnPause(bool isPaused);

    template <class Request>
    bool AddFarmAction(const char* type, const Request& request, const List<const OfflineModel*>& changed);
    void SendFarmActionsWhenDue(float seconds);

    List<Ref<ApiCall>> queue;
    DataVersions versions;
    std::string redirectLocation;
    // Seconds of connecting. Starts again from 0 after a prompt answer, and whenever the queue or the list of
    // waiting farm actions gets its first entry.
    float timeoutElapse = 0;
    Handle<DummyNetworkManager> dummyNetwork;

    Ref<FarmEdits> farmEdits;
    float waitElapsed = 0;  // seconds for which farm actions have collected

    Map<int, bool> favoriteDecoChanges;
    int addLevel = 0;
};
