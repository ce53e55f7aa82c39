#include "GameStage.h"
#include "core/records/LoginBonusData.h"
#include "engine/draw/Text.h"
#include "engine/robot/Eye.h"
#include "features/loginbonus/LoginBonusItemSlot.h"

class LoginBonusItemSlotTest : public GameStage {
protected:
    Handle<LoginBonusItemSlot> Put(const char* kind, int place) {
        auto slot = instantiate(findTemplate(kind)->get<LoginBonusItemSlot>(), popups->popupParent);
        slot->object.position = {-250 + 170 * float(place), 0};
        return slot;
    }
    static Ref<LoginBonusItem> Present(PresentType type, int code, int amount) {
        return make<LoginBonusItem>(3, amount, code, type);
    }
};

TEST_F(LoginBonusItemSlotTest, ShowsTheAmountAndStateOfItsPresent) {
    Open();
    auto taken = Put("LoginBonusItemSlot", 0), today = Put("LoginBonusItemSlot", 1);
    auto forced = Put("DrawSlot", 2), hidden = Put("LoginBonusItemSlot", 3);
    taken->Init(Present(PresentType::ITEM, 90001, 1), true, false);
    today->Init(Present(PresentType::COIN, 0, 1500), false, true);
    forced->Init(Present(PresentType::JEWEL_FREE, 0, 1), false, false, true);
    hidden->Init(nullptr, false, false, true);
    Run(0.5f);
    Shoot("loginbonus_slots");

    EXPECT_FALSE(taken->itemCountText->object.shown());
    EXPECT_TRUE(taken->darkDisplay->shown());
    EXPECT_FALSE(taken->haloEffect->shown());
    EXPECT_EQ(today->itemCountText->text, "×1,500");
    EXPECT_TRUE(today->haloEffect->shown());
    EXPECT_FALSE(today->darkDisplay->shown());
    EXPECT_EQ(forced->itemCountText->text, "×1");
    EXPECT_TRUE(hidden->unknownDisplay->shown());
}
