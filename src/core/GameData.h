#pragma once

#include "engine/base/Ref.h"

struct BonusData;
struct CardEntity;
struct CoreEntity;
struct DailyShopEntity;
struct DecoEntity;
struct DecoRankEntity;
struct DockData;
struct DressData;
struct DressRentalPromotionData;
struct Environment;
struct FarmLikeDataEntity;
struct HeartEntity;
struct IapActivationEntity;
struct IconListEntity;
struct InboxEntity;
struct InboxHistoryEntity;
struct ItemEntity;
struct LimitedShopEntity;
struct LinksEntity;
struct LocalSaveData;
struct LoginBonusData;
struct LotteryData;
struct ModelChangeEntity;
struct OrderEntity;
struct PicnicEntity;
struct PresentEntity;
struct ProdEventData;
struct ProductionAnimalEntity;
struct ProductionFacilityEntity;
struct ProductionKitchenEntity;
struct ProductionTreeEntity;
struct QuestEntity;
struct RandomLoginBonusData;
struct RecycleData;
struct ReviewEntity;
struct RewardVideosEntity;
struct SecretGardenData;
struct SecretPictureBookData;
struct SessionData;
struct SocialEntity;
struct SpecialItemStatusEntity;
struct StoryEntity;
struct SubscriptionData;
struct TileEntity;
struct VideoDecoLotteryData;
struct VirtualCurrencyLimitedShopData;
struct WarehouseMovieData;
struct WelcomePackageData;

// The whole state of a player. The one being played is GameData::INSTANCE; the server sends it at login,
// later answers replace single members, and UserDataManager changes it under the rules of the game. Screens
// may hold on to a record that was replaced: it just isn't the player's any more.
struct GameData {
    static Ref<GameData> INSTANCE;

    Ref<CoreEntity> coreData;
    Ref<TileEntity> tileData;
    Ref<ItemEntity> itemList;
    Ref<DecoEntity> decoList;
    Ref<DecoRankEntity> decoRankData;
    Ref<DockData> dockData;
    Ref<CardEntity> cardList;
    Ref<OrderEntity> orderList;
    Ref<PresentEntity> presentBoxes;
    Ref<BonusData> bonusData;
    Ref<LoginBonusData> loginBonusData;
    Ref<LotteryData> lotteryData;
    Ref<VideoDecoLotteryData> videoDecoLotteryData;
    Ref<QuestEntity> questData;
    Ref<HeartEntity> heartData;
    Ref<DailyShopEntity> dailyShopList;
    Ref<LimitedShopEntity> limitedShopData;
    Ref<VirtualCurrencyLimitedShopData> virtualCurrencyLimitedShopData;
    Ref<WelcomePackageData> welcomePackageData;
    Ref<StoryEntity> storyData;
    Ref<InboxEntity> inboxData;
    Ref<InboxHistoryEntity> inboxHistoryData;
    Ref<SpecialItemStatusEntity> specialItemStatusData;
    Ref<ModelChangeEntity> modelChangeData;
    Ref<ProductionAnimalEntity> animalList;
    Ref<ProductionKitchenEntity> kitchenList;
    Ref<ProductionTreeEntity> treeList;
    Ref<ProductionFacilityEntity> facilityList;
    Ref<ReviewEntity> reviewData;
    Ref<PicnicEntity> picnicData;
    Ref<SocialEntity> social;
    Ref<RewardVideosEntity> rewardVideoCountLimitData;
    Ref<IconListEntity> iconList;
    Ref<FarmLikeDataEntity> farmLikeData;
    Ref<SecretGardenData> secretGardenData;
    Ref<SecretPictureBookData> secretPictureBookData;
    Ref<SubscriptionData> subscriptionData;
    Ref<WarehouseMovieData> warehouseMovieData;
    Ref<DressData> dressData;
    Ref<DressRentalPromotionData> dressRentalPromotionData;
    Ref<RandomLoginBonusData> randomLoginBonusData;
    Ref<RecycleData> recycleData;
    Ref<ProdEventData> prodEventData;
    Ref<Environment> env;
    Ref<SessionData> sessionData;
    Ref<LocalSaveData> localSaveData;
    Ref<IapActivationEntity> iapActivationData;
    Ref<LinksEntity> links;

    GameData();  // a complete, empty state
    // Takes over what a login answer says. The local save, the session, the environment, the social caches
    // and the transfer code stay. So do active special items, animals, kitchens, trees and the dock where the
    // answer has none. Throws, and changes nothing, when the answer has no core values.
    void SetData(const GameData& received);
};
