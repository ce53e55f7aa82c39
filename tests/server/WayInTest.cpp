#include "ServerTest.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SessionData.h"
#include "core/records/TileEntity.h"

TEST_F(ServerTest, AFreshDeviceReachesItsFarm) {
    Enter();
    EXPECT_GT(GameData::INSTANCE->localSaveData->userId, 0);
    EXPECT_FALSE(GameData::INSTANCE->sessionData->assetList[0]->url.empty());
    EXPECT_GT(UserDataManager::GetTileDataList().size(), 5);
    EXPECT_EQ(UserDataManager::GetLevel(), 1);
    EXPECT_GT(UserDataManager::GetCoin(), 0);

    network->AccessNoticeHead(Hear());
    Finish();
    EXPECT_EQ(heard, "ok. ");
    EXPECT_GT(GameData::INSTANCE->sessionData->serverNoticeLastModified, 0);
}
