#include "GameStage.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/DressData.h"
#include "engine/robot/Eye.h"
#include "features/dresses/DressList.h"
#include "features/dresses/UiDressupItemIcon.h"

static constexpr int YUKATA = 303, MINZELIS_OWN = 300, RENTED = 201;

class DressListTest : public GameStage {
protected:
    void OpenWardrobe() {
        Open(R"({"level": 12, "dresses": [101, 103, 301, 303, 402]})");
        Tap("farm-menu1");
        Run(0.5f);
        Tap("UiItemArea/Tabs/DressUp");
        Run(0.3f);
    }
};

TEST_F(DressListTest, ADressIsPutOnAndTakenOff) {
    OpenWardrobe();
    Tap("dressIcon_303");
    Run(0.3f);
    Shoot("inventory_dress");
    Tap("UiDressUpDetailsPanel/BtnYes");
    EXPECT_TRUE(UserDataManager::IsBeingWornCharaDress(YUKATA));
    Run(0.6f);
    Shoot("inventory_dress_worn");
    Tap("dressIcon_303");
    Run(0.3f);
    Tap("UiDressUpDetailsPanel/BtnYes");
    EXPECT_TRUE(UserDataManager::IsBeingWornCharaDress(MINZELIS_OWN));
    Run(0.5f);
    OpenAgain();  // the server has it, too
    EXPECT_TRUE(UserDataManager::IsBeingWornCharaDress(MINZELIS_OWN));
}

TEST_F(DressListTest, ARentedDressGoesBackToTheShop) {
    OpenWardrobe();
    std::int64_t now = CommonUtil::DeviceTime();
    auto rental = make<RentalCharaDress>();
    rental->dressId = RENTED;
    rental->endTime = now + 2 * CommonUtil::DAY;
    GameData::INSTANCE->dressData->dressRentals.add(rental);
    DressList::instance->Refill();
    Run(0.1f);
    Tap("dressIcon_201");
    Run(0.3f);
    Shoot("inventory_dress_rented");
    EXPECT_TRUE(existsActive("UiDressUpDetailsPanel/RentExpiry"));

    rental->endTime = now - 1;
    Tap("UiDressUpDetailsPanel/BtnYes");  // the rental is over: shows the ways to get the dress instead
    Run(0.3f);
    EXPECT_FALSE(existsActive("UiDressUpDetailsPanel"));
    Shoot("inventory_dress_rental_over");
    EXPECT_EQ(See("LockedDressDetailsPanel")->get<UiDressupItemIcon>()->charaDressId(), RENTED);
    Tap("UiItemArea/Dresses/Stage/Peepwick/Touch");
    Run(0.1f);
    EXPECT_FALSE(existsActive("dressIcon_303"));
    Tap("dressIcon_203");
    Run(0.3f);
    Shoot("inventory_dress_locked");
    Tap("LockedDressDetailsPanel/BtnLimitedShop");
    Run(0.5f);
    EXPECT_TRUE(existsActive("UiShopArea"));
}
