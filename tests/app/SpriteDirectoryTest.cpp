#include <gtest/gtest.h>

#include "app/SpriteDirectory.h"
#include "app/UserIdFormatter.h"
#include "core/GameData.h"
#include "core/tables/MasterTables.h"
#include "engine/base/Resources.h"
#include "engine/draw/Pictures.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"

namespace {

std::string nameOf(const Ref<Sprite>& sprite) { return sprite ? sprite->name : "none"; }

struct SpriteDirectoryTest : testing::Test {
    Handle<SpriteDirectory> directory;
    void SetUp() override {
        setResourceFolder(CONTENT_DIR);
        Pictures::open(CONTENT_DIR "/pictures");
        MasterTables::LoadLocal(Lang::EN);
        GameData::INSTANCE = make<GameData>();
        directory = newObject("pictures")->add<SpriteDirectory>();
    }
    void TearDown() override { Engine::endScene(); }
};

}  // namespace

TEST_F(SpriteDirectoryTest, FindsPicturesByKindAndId) {
    using enum SpriteGroupType;
    struct {
        SpriteGroupType type;
        int id;
        std::string suffix, name;
    } cases[] = {{ITEM, 10101, "", "item_10101"},
                 {INTERNAL_ITEM, 10102, "", "item_10102"},
                 {CROP, 10101, "_2", "crop_10101_2"},
                 {DECO_THUMB, 1010100, "", "deco_thumb_1010100"},
                 {RARITY_ICON, 0, "", "rarity_icon_0"},  // for quests that promise any decoration
                 {PROFILE_ICON, 99999, "", "profile_icon_1"},
                 {SECRET_FLOWER, 0, "", "secret_flower_0"},
                 {SECRET_FLOWER, 99999, "", "secret_flower_101"},
                 {ITEM, 99999, "", "none"}};
    for (auto& each : cases)
        EXPECT_EQ(nameOf(directory->GetGroupSprite(each.type, each.id, each.suffix)), each.name);
    EXPECT_EQ(nameOf(directory->GetPresentSprite(PresentType::JEWEL_PAID, 99999)), "jewel");
    EXPECT_EQ(nameOf(directory->GetPresentSprite(PresentType::MILE, 1)), "none");
}

TEST_F(SpriteDirectoryTest, GroupsMayNameTheirPicturesOtherwise) {
    SpriteGroup group;
    group.nameFormat = "item_#######";
    EXPECT_EQ(group.GetSpriteName(12), "item_0000012");
    EXPECT_EQ(group.GetSpriteName(123456789), "item_123456789");
    group.trimZeroesInFrontOfId = true;
    EXPECT_EQ(nameOf(group.GetSprite(10101, "", Lang::JA)), "item_10101");
    group.spriteTypeAtlases.add({Lang::JA, "crop_{0}"});  // has no such picture, so the English one shows
    EXPECT_EQ(nameOf(group.GetSprite(10101, "", Lang::JA)), "item_10101");
    group.exceptionIds.add(10101);
    EXPECT_EQ(nameOf(group.GetSprite(10101, "", Lang::EN)), "none");
}

TEST(UserIdFormatterTest, DividesIdsIntoBlocks) {
    UserIdFormatter formatter;
    for (auto [plain, divided] :
         {std::pair{"", ""}, {"123", "123"}, {"1234", "123-4"}, {"123456789", "123-456-789"}}) {
        EXPECT_EQ(formatter.AddDividers(plain), divided);
        EXPECT_EQ(formatter.RemoveDividers(divided), plain);
    }
    EXPECT_EQ(UserIdFormatter::DigitsOf("12 3-４x56"), "12356");
}
