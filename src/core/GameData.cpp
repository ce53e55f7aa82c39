#include "core/GameData.h"

#include "core/records/AccountEntities.h"
#include "core/records/BonusData.h"
#include "core/records/CardEntity.h"
#include "core/records/CoreEntity.h"
#include "core/records/DailyShopEntity.h"
#include "core/records/DecoEntity.h"
#include "core/records/DockData.h"
#include "core/records/DressData.h"
#include "core/records/Environment.h"
#include "core/records/HeartEntity.h"
#include "core/records/InboxEntity.h"
#include "core/records/ItemEntity.h"
#include "core/records/LimitedShopEntity.h"
#include "core/records/LinksEntity.h"
#include "core/records/LocalSaveData.h"
#include "core/records/LoginBonusData.h"
#include "core/records/LotteryData.h"
#include "core/records/OrderEntity.h"
#include "core/records/PicnicEntity.h"
#include "core/records/PresentEntity.h"
#include "core/records/ProdEventData.h"
#include "core/records/ProductionData.h"
#include "core/records/ProductionFacilityEntity.h"
#include "core/records/ProductionTreeEntity.h"
#include "core/records/QuestEntity.h"
#include "core/records/RecycleData.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/SecretGardenData.h"
#include "core/records/SessionData.h"
#include "core/records/SocialEntity.h"
#include "core/records/SpecialItemStatusEntity.h"
#include "core/records/StoryEntity.h"
#include "core/records/SubscriptionData.h"
#include "core/records/TileEntity.h"
#include "core/records/VirtualCurrencyLimitedShopData.h"
#include "core/records/WarehouseMovieData.h"
#include "core/records/WelcomePackageData.h"
#include "engine/base/Fields.h"

FIELDS(GameData, coreData, tileData, itemList, decoList, decoRankData, dockData, cardList, orderList,
       presentBoxes, bonusData, loginBonusData, lotteryData, videoDecoLotteryData, questData, heartData,
       dailyShopList, limitedShopData, virtualCurrencyLimitedShopData, welcomePackageData, storyData,
       inboxData, inboxHistoryData, specialItemStatusData, modelChangeData, animalList, kitchenList, treeList,
       facilityList, reviewData, picnicData, social, rewardVideoCountLimitData, iconList, farmLikeData,
       secretGardenData, secretPictureBookData, subscriptionData, warehouseMovieData, dressData,
       dressRentalPromotionData, randomLoginBonusData, recycleData, prodEventData, env, sessionData,
       localSaveData, iapActivationData, links)

Ref<GameData> GameData::INSTANCE = make<GameData>();

GameData::GameData()
    : coreData(make<CoreEntity>()),
      tileData(make<TileEntity>()),
      itemList(make<ItemEntity>()),
      decoList(make<DecoEntity>()),
      decoRankData(make<DecoRankEntity>()),
      dockData(make<DockData>()),
      cardList(make<CardEntity>()),
      orderList(make<OrderEntity>()),
      presentBoxes(make<PresentEntity>()),
      bonusData(make<BonusData>()),
      loginBonusData(make<LoginBonusData>()),
      lotteryData(make<LotteryData>()),
      videoDecoLotteryData(make<VideoDecoLotteryData>()),
      questData(make<QuestEntity>()),
      heartData(make<HeartEntity>()),
      dailyShopList(make<DailyShopEntity>()),
      limitedShopData(make<LimitedShopEntity>()),
      virtualCurrencyLimitedShopData(make<VirtualCurrencyLimitedShopData>()),
      welcomePackageData(make<WelcomePackageData>()),
      storyData(make<StoryEntity>()),
      inboxData(make<InboxEntity>()),
      inboxHistoryData(make<InboxHistoryEntity>()),
      specialItemStatusData(make<SpecialItemStatusEntity>()),
      modelChangeData(make<ModelChangeEntity>()),
      animalList(make<ProductionAnimalEntity>()),
      kitchenList(make<ProductionKitchenEntity>()),
      treeList(make<ProductionTreeEntity>()),
      facilityList(make<ProductionFacilityEntity>()),
      reviewData(make<ReviewEntity>()),
      picnicData(make<PicnicEntity>()),
      social(make<SocialEntity>()),
      rewardVideoCountLimitData(make<RewardVideosEntity>()),
      iconList(make<IconListEntity>()),
      farmLikeData(make<FarmLikeDataEntity>()),
      secretGardenData(make<SecretGardenData>()),
      secretPictureBookData(make<SecretPictureBookData>()),
      subscriptionData(make<SubscriptionData>()),
      warehouseMovieData(make<WarehouseMovieData>()),
      dressData(make<DressData>()),
      dressRentalPromotionData(make<DressRentalPromotionData>()),
      randomLoginBonusData(make<RandomLoginBonusData>()),
      recycleData(make<RecycleData>()),
      prodEventData(make<ProdEventData>()),
      env(make<Environment>()),
      sessionData(make<SessionData>()),
      localSaveData(make<LocalSaveData>()),
      iapActivationData(make<IapActivationEntity>()),
      links(make<LinksEntity>()) {}

void GameData::SetData(const GameData& received) {
    if (!received.coreData) throw Error("A state without coreData can't be taken over");
    GameData before = *this;
    *this = received;

    modelChangeData = before.modelChangeData;
    social = before.social;
    env = before.env;
    sessionData = before.sessionData;
    localSaveData = before.localSaveData;
    if (!specialItemStatusData) specialItemStatusData = before.specialItemStatusData;
    if (!animalList || !animalList->items) animalList = before.animalList;
    if (!kitchenList || !kitchenList->items) kitchenList = before.kitchenList;
    if (!treeList || !treeList->items) treeList = before.treeList;
    if (!dockData) dockData = before.dockData;

    dockData->SortShipsAndTheirItems();
    coreData->userId = localSaveData->userId;
}
