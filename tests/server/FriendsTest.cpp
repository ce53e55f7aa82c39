/*
 * Checks what farms show to each other and do for each other, first between players on several
 * devices and then with the neighbours that the server provides. NewDevice begins as somebody new,
 * and putting a kept LocalSaveData back before Enter returns to an earlier player. Calls made on
 * network add their results to heard through Hear, and Finish has to come before heard is read;
 * Ask gives the answer itself.
 */
#include <algorithm>

#include "ServerTest.h"
#include "core/CommonUtil.h"
#include "core/records/AccountEntities.h"
#include "core/records/CoreEntity.h"
#include "core/records/DockData.h"
#include "core/records/InboxEntity.h"
#include "core/records/LocalSaveData.h"
#include "core/records/ProductionData.h"
#include "core/records/SocialEntity.h"
#include "core/records/TileEntity.h"
#include "core/tables/DecoHolder.h"
#include "net/wire/DockApi.h"
#include "net/wire/SocialApi.h"

TEST_F(ServerTest, FriendsVisitFollowAndLikeEachOther) {
    Enter();
    // A copy by value, as the way back to this player after the device has changed.
    LocalSaveData owner = *GameData::INSTANCE->localSaveData;
    network->RenameFarm("Next door");
    Finish();

    NewDevice();
    Enter();
    GetOtherUserFarmDataReq visit;
    visit.targetUserId = owner.userId;
    FollowUserReq follow;
    follow.followUserId = owner.userId;
    GetOtherUserProfileReq profile;
    // Nobody has the id 99. The answer leaves it out and still succeeds, so two ids bring one
    // profile.
    profile.targetUserIds = {owner.userId, 99};
    network->GetOtherUserFarmData(visit).Then(Hear());
    network->FollowUser(follow).Then(Hear());
    network->LikeUser(owner.userId).Then(Hear());
    network->GetOtherUserProfile(profile).Then(Hear());
    Finish();
    // The exchange also empties heard, so the next check sees only what comes after it.
    EXPECT_EQ(std::exchange(heard, ""), "ok. ok. ok. ok. ");
    const SocialEntity& social = *GameData::INSTANCE->social;
    EXPECT_EQ(social.otherUserFarm->coreData->farmName, "Next door");
    EXPECT_EQ(social.otherUserFarm->coreData->playerCoin, 0) << "visitors don't learn the owner's coins";
    EXPECT_GT(social.otherUserFarm->tileData->tileData.size(), 5);
    ASSERT_EQ(social.profileList.size(), 1);
    EXPECT_TRUE(social.profileList[0]->isFollowing);
    network->LikeUser(owner.userId).Then(Hear());
    Finish();
    EXPECT_EQ(std::exchange(heard, ""), "400 53. ") << "one like a day for each farm";
    Pass(24 * 3600);
    Enter();
    // The likes given are forgotten with the new day, so the same farm could be liked again.
    EXPECT_EQ(GameData::INSTANCE->farmLikeData->userIDs.size(), 0);
    LocalSaveData friendsSave = *GameData::INSTANCE->localSaveData;

    NewDevice();
    *GameData::INSTANCE->localSaveData = owner;
    // With the owner's save put in place, this enters as the owner and not as a new player.
    Enter();
    GameData::INSTANCE->coreData->isFarmPrivate = true;
    network->UpdateGardenIsPrivate();
    Finish();
    NewDevice();
    *GameData::INSTANCE->localSaveData = friendsSave;
    Enter();
    // The visitor follows the owner and has been here before, yet a private farm makes no
    // exception.
    network->GetOtherUserFarmData(visit).Then(Hear());
    Finish();
    EXPECT_EQ(heard, "400 4002. ");
}

// Everything stands on the neighbour's own land, and no two things share a cell.
static void checkFarm(const FarmData& farm) {
    Set<int> taken;
    for (const Ref<TileData>& tile : farm.tileData->tileData) {
        Ref<Deco> deco = DecoHolder::INSTANCE->FindById(tile->decoId);
        // A tile's position is its lowest corner, and the deco covers size by size cells from
        // there: size 2 at 60, 60 takes 60 and 61 both ways.
        for (int y = tile->y; y < tile->y + deco->size; ++y)
            for (int x = tile->x; x < tile->x + deco->size; ++x) {
                // Folds a cell into one number, unique while x is below 1000: x 12 and y 7 give
                // 7012. The add fails for a cell that is in the set already.
                EXPECT_TRUE(taken.add(y * 1000 + x)) << farm.coreData->farmName << " " << x << ", " << y;
                // Land is owned in squares of 5 by 5 cells, and the integer division finds the
                // corner of the square: x 63 gives 12 * 5 = 60.
                EXPECT_TRUE(farm.coreData->expansion.has(CommonUtil::GetExpansionId(x / 5 * 5, y / 5 * 5)))
                    << farm.coreData->farmName << " " << x << ", " << y;
            }
    }
}

TEST_F(ServerTest, NeighboursLiveAroundThePlayer) {
    Enter();
    GetOtherUserProfileReq all;
    // Asks for more ids than there are neighbours: of the 25 after the player's own, 20 have a
    // profile and the rest are left out.
    for (int i = 1; i <= 25; ++i) all.targetUserIds.add(GameData::INSTANCE->localSaveData->userId + i);
    auto profiles = Ask(Api::GetOtherUserProfile, all)->profiles;
    EXPECT_EQ(profiles.size(), 20);
    int open = 0, dressed = 0, withGoods = 0;
    Ref<Profile> inNeed;
    std::int64_t wishedAt = 0;
    for (const Ref<Profile>& each : profiles) {
        dressed += each->selectedDressIds.size() > 0;
        std::int64_t away = CommonUtil::DeviceTime() - each->lastLoginDate;
        EXPECT_TRUE(away >= 0 && away <= 21 * CommonUtil::DAY) << each->name;
        // A private farm refuses visits, so just its profile is checked. One of the twenty is
        // private, which leaves the 19 expected below.
        if (each->isPrivate) continue;
        ++open;
        GetOtherUserFarmDataReq visit;
        visit.targetUserId = each->userId;
        Ref<FarmData> farm = Ask(Api::GetOtherUserFarmData, visit)->farmData;
        checkFarm(*farm);
        if (each->isHelpRequested) {
            inNeed = each;
            // The time of the first wish goes back with the help request, to say which state of
            // the wish is being answered.
            wishedAt = farm->dockData->GetShipItem(0, 0)->updatedAt;
        }
        withGoods += farm->kitchenList->items.size() > 0;
    }
    EXPECT_EQ(open, 19);
    EXPECT_GT(dressed, 10);
    EXPECT_GT(withGoods, 5);

    // A neighbour whom the player follows and helps follows back, and asks for help again later.
    ASSERT_TRUE(inNeed);
    FollowUserReq follow;
    follow.followUserId = inNeed->userId;
    Ask(Api::FollowUser, follow);
    DockHelpLoadReq help;
    help.targetUserId = inNeed->userId;
    help.method = int(DockLoadMethod::VIDEO);
    help.updatedAt = wishedAt;
    Ask(Api::DockHelpLoad, help);
    GetOtherUserProfileReq one;
    one.targetUserIds = {inNeed->userId};
    int wishes = inNeed->helpRequestedItemIDs.size();
    // One load fulfils one wish, so exactly one fewer is left.
    EXPECT_EQ(Ask(Api::GetOtherUserProfile, one)->profiles[0]->helpRequestedItemIDs.size(), wishes - 1);
    Pass(22 * 24 * 3600);
    Enter();
    Ref<Profile> later = Ask(Api::GetOtherUserProfile, one)->profiles[0];
    EXPECT_TRUE(later->isFollowed);
    EXPECT_EQ(later->helpRequestedItemIDs.size(), wishes);
    ASSERT_EQ(GameData::INSTANCE->inboxData->inboxes.size(), 1) << "the neighbour's thanks";

    GetOtherUserFarmDataReq nobody;
    // An id without a farm is answered with empty farmData.
    nobody.targetUserId = 5;
    EXPECT_FALSE(Ask(Api::GetOtherUserFarmData, nobody)->farmData);
}
