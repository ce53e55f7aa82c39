#include "core/records/SocialEntity.h"

#include "core/CommonUtil.h"
#include "core/MaxDirectory.h"
#include "core/records/CardEntity.h"
#include "core/records/CoreEntity.h"
#include "core/records/DailyShopEntity.h"
#include "core/records/DecoEntity.h"
#include "core/records/DockData.h"
#include "core/records/HeartEntity.h"
#include "core/records/InboxEntity.h"
#include "core/records/ItemEntity.h"
#include "core/records/OrderEntity.h"
#include "core/records/PresentEntity.h"
#include "core/records/ProductionData.h"
#include "core/records/ProductionFacilityEntity.h"
#include "core/records/ProductionTreeEntity.h"
#include "core/records/QuestEntity.h"
#include "core/records/TileEntity.h"
#include "engine/base/Fields.h"

FIELDS(ListCacheData, lastGetTime, isComplete)
FIELDS(Profile, helpRequestedItemIDs, icon, level, name, nameLang, userId, isFollowing, isFollowed, isPrivate,
       getTime, isHelpRequested, selectedDressIds, prodEventBestRank, lastLoginDate)
FIELDS(SocialCountData, followCount, followerCount, updatedTime)
FIELDS(FarmData, animalList, coreData, dockData, facilityList, kitchenList, treeList, tileData, itemList,
       decoList, cardList, orderList, presentBoxes, questData, heartData, dailyShopList, inbox)
FIELDS(SocialEntity, followListCacheData, followerListCacheData, recentlyListCacheData,
       waitingForProfileDatas, isOtherUserFarmPrivate, isOtherUserFarmHigherVersion, otherUserFarm,
       followerList, followList, profileList, recentlyUserList, recommendUserFarm, socialCountDict)

void ListCacheData::Invalidate() {
    lastGetTime = 0;
    isComplete = false;
}
void ListCacheData::SetLastGetTime() { lastGetTime = CommonUtil::DeviceTime(); }
bool ListCacheData::CalcIsCurrent(std::int64_t now) const {
    return now - lastGetTime < std::int64_t(MaxDirectory::SOCIAL_DATA_CACHE_TIME()) * 1000;
}

FarmData::FarmData()
    : animalList(make<ProductionAnimalEntity>()),
      coreData(make<CoreEntity>()),
      facilityList(make<ProductionFacilityEntity>()),
      kitchenList(make<ProductionKitchenEntity>()),
      treeList(make<ProductionTreeEntity>()),
      tileData(make<TileEntity>()),
      itemList(make<ItemEntity>()),
      decoList(make<DecoEntity>()),
      cardList(make<CardEntity>()),
      orderList(make<OrderEntity>()),
      presentBoxes(make<PresentEntity>()),
      questData(make<QuestEntity>()),
      heartData(make<HeartEntity>()),
      dailyShopList(make<DailyShopEntity>()),
      inbox(make<InboxEntity>()) {}
