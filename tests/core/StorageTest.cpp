#include <gtest/gtest.h>

#include "core/BaseEntity.h"
#include "core/CryptoUtil.h"
#include "core/GameData.h"
#include "core/StorageManager.h"
#include "core/UpdatedStatus.h"
#include "core/ZlibUtils.h"
#include "core/records/CoreEntity.h"
#include "core/records/ItemEntity.h"

// The expected bytes were made with other tools.

static std::string hex(const std::string& bytes) {
    std::string text;
    for (unsigned char byte : bytes)
        text += "0123456789abcdef"[byte >> 4], text += "0123456789abcdef"[byte & 15];
    return text;
}

TEST(Codec, EncryptedTextsMatchThoseOfOtherTools) {
    const std::string text = "seventeen bytes !", key = "0123456789abcdef";
    EXPECT_EQ(hex(CryptoUtil::Encrypt(text, key)), "b9df3ba3e179199914838cf729d41d795b");
    EXPECT_EQ(hex(CryptoUtil::Encrypt(text, key + "01234567")), "a3d4fda24e5b03bc6c596eac12271f62c5");
    for (const char* more : {"", "01234567", "0123456789abcdef"})
        EXPECT_EQ(CryptoUtil::Decrypt(CryptoUtil::Encrypt(text, key + more), key + more), text);
    EXPECT_EQ(CryptoUtil::Encrypt("", key), "");
    EXPECT_THROW(CryptoUtil::Encrypt(text, "short"), Error);
}

TEST(Codec, DigestsMatchThoseOfOtherTools) {
    EXPECT_EQ(
        CryptoUtil::CreateMD5("xp=250|jewel=35|coin=900|items=5:10,12:3|decos=77:2|cards=7|profileIcons=|"
                              "point=|dresses=301|recyclePoint=40"),
        "c9203a842e5e7475d5325d75aee004f7");
    EXPECT_EQ(CryptoUtil::CreateMD5(""), "");
}

TEST(Codec, PacksLargeTexts) {
    std::string large;
    for (int i = 0; i < 100000; ++i) large += std::to_string(i * 7919);
    std::string stream = ZlibUtils::Deflate(large);
    EXPECT_LT(stream.size(), large.size());
    EXPECT_EQ(ZlibUtils::Inflate(stream), large);
    EXPECT_THROW(ZlibUtils::Inflate(stream.substr(0, stream.size() / 2)), Error);
    EXPECT_THROW(ZlibUtils::Inflate("no stream"), Error);
    EXPECT_THROW(ZlibUtils::Inflate(""), Error);
}

TEST(Codec, DecodesSavesAndRefusesDamagedOnes) {
    EXPECT_EQ(StorageManager::Decode("cYqz/vOFT7lbecJ1wVYGr0QfaglJTfI2+dfWSQoreuKo27A="),
              R"({"userId":7,"uuid":"農場"})");
    EXPECT_EQ(StorageManager::Decode(StorageManager::Encode("{}")), "{}");
    EXPECT_THROW(StorageManager::Decode("cYqz/vOFT7lbecJ1wVYGr0QfaglJTfI2+dfWSQoreuKo37A="), Error);
}

TEST(Codec, EntitiesAreTakenFromAndPutIntoTheLiveState) {
    GameData::INSTANCE = make<GameData>();
    GameData::INSTANCE->coreData->playerCoin = 500;
    GameData visited;  // made later, but isn't the player's
    std::string kept = BaseEntity::GetEncodedData(GameData::INSTANCE->coreData);
    GameData::INSTANCE->coreData->playerCoin = 1;
    EXPECT_FALSE(BaseEntity::SetData(GameData::INSTANCE->coreData, "damaged"));
    EXPECT_FALSE(BaseEntity::SetData(GameData::INSTANCE->coreData, StorageManager::Encode("null")));
    EXPECT_EQ(GameData::INSTANCE->coreData->playerCoin, 1);
    EXPECT_TRUE(BaseEntity::SetData(GameData::INSTANCE->coreData, kept));
    EXPECT_EQ(GameData::INSTANCE->coreData->playerCoin, 500);
}

TEST(UpdatedStatus, ListsTheBalancesAndTheChangedThings) {
    GameData::INSTANCE = make<GameData>();
    auto core = GameData::INSTANCE->coreData;
    core->playerXp = 250;
    core->playerJewelFree = 35;
    core->playerCoin = 900;
    core->playerRecyclePoint = 40;
    EXPECT_EQ(UpdatedStatus::Create()->QueryString(),
              "xp=250|jewel=35|coin=900|items=|decos=|cards=|profileIcons=|point=|dresses=|recyclePoint=");
    UpdatedStatus status;
    EXPECT_EQ(status.QueryString(), "|items=|decos=|cards=|profileIcons=|point=|dresses=|recyclePoint=");
    status = *UpdatedStatus::Create();
    GameData::INSTANCE->itemList->playerItems.set(12, 3);
    status.UpdateItem(12);
    status.UpdateItem(5);  // used up, or never held
    status.UpdateDeco(0);
    status.UpdateDeco(77);
    status.UpdateCard(7);
    status.UpdateCard(7);
    status.UpdateCharaDress(301);
    status.UpdateRecyclePoint();
    status.UpdatePoint();
    EXPECT_EQ(status.QueryString(),
              "xp=250|jewel=35|coin=900|items=5:0,12:3|decos=77:0|cards=7|profileIcons=|point=0|dresses=301|"
              "recyclePoint=40");
    EXPECT_EQ(status.ConvertToHash().size(), 32u);
}
