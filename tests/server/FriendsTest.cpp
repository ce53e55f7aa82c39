#include "ServerTest.h"
#include "core/records/AccountEntities.h"
#include "core/records/CoreEntity.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SocialEntity.h"
#include "core/records/TileEntity.h"
#include "net/wire/SocialApi.h"

TEST_F(ServerTest, FriendsVisitFollowAndLikeEachOther) {
    Enter();
    LocalSaveData owner = *GameData::INSTANCE->localSaveData;
    network->RenameFarm("Next door", {});
    Finish();

    NewDevice();
    Enter();
    GetOtherUserFarmDataReq visit;
    visit.targetUserId = owner.userId;
    FollowUserReq follow;
    follow.followUserId = owner.userId;
    GetOtherUserProfileReq profile;
    profile.targetUserIds = {owner.userId, 99};
    network->GetOtherUserFarmData(visit, Hear());
    network->FollowUser(follow, Hear());
    network->LikeUser(owner.userId, Hear());
    network->GetOtherUserProfile(profile, Hear());
    Finish();
    EXPECT_EQ(std::exchange(heard, ""), "ok. ok. ok. ok. ");
    const SocialEntity& social = *GameData::INSTANCE->social;
    EXPECT_EQ(social.otherUserFarm->coreData->farmName, "Next door");
    EXPECT_EQ(social.otherUserFarm->coreData->playerCoin, 0) << "nobody's business";
    EXPECT_GT(social.otherUserFarm->tileData->tileData.size(), 5);
    ASSERT_EQ(social.profileList.size(), 1);
    EXPECT_TRUE(social.profileList[0]->isFollowing);
    network->LikeUser(owner.userId, Hear());
    Finish();
    EXPECT_EQ(std::exchange(heard, ""), "400 53. ") << "once a day";
    Pass(24 * 3600);
    Enter();
    EXPECT_EQ(GameData::INSTANCE->farmLikeData->userIDs.size(), 0);
    LocalSaveData friendsSave = *GameData::INSTANCE->localSaveData;

    NewDevice();
    *GameData::INSTANCE->localSaveData = owner;
    Enter();
    GameData::INSTANCE->coreData->isFarmPrivate = true;
    network->UpdateGardenIsPrivate({});
    Finish();
    NewDevice();
    *GameData::INSTANCE->localSaveData = friendsSave;
    Enter();
    network->GetOtherUserFarmData(visit, Hear());
    Finish();
    EXPECT_EQ(heard, "400 4002. ");
}
