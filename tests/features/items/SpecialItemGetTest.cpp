#include "GameStage.h"
#include "engine/robot/Eye.h"
#include "features/items/SpecialItemGetAnimation.h"
#include "ui/rewards/MoveIconLayer.h"

class SpecialItemGetTest : public GameStage {};

TEST_F(SpecialItemGetTest, AfterItsCelebrationAnItemFliesToItsPlaceUnlessTheCallerGoesOn) {
    Open();
    SpecialItemGetAnimation::Show(SpriteGroupType::ITEM, 90002);
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("SpecialItemGetAnimation")); }));
    Run(1.2f);
    Shoot("items_special_get");
    ASSERT_TRUE(WaitFor([] { return !findSeen("SpecialItemGetAnimation"); }));
    EXPECT_TRUE(MoveIconLayer::Instance()->IsMoving());
    Run(3);

    bool isOver = false;
    SpecialItemGetAnimation::Show(SpriteGroupType::CHARA_DRESS_THUMB, 102,
                                  {popups, [&isOver] { isOver = true; }});
    Run(1.2f);
    Shoot("items_dress_get");
    ASSERT_TRUE(WaitFor([] { return !findSeen("SpecialItemGetAnimation"); }));
    EXPECT_TRUE(isOver);
    EXPECT_FALSE(MoveIconLayer::Instance()->IsMoving());
}
