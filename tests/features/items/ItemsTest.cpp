#include "GameStage.h"
#include "core/CommonUtil.h"
#include "core/UpdatedStatus.h"
#include "core/services/ShownStock.h"
#include "core/services/WarehouseAlert.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/draw/Camera.h"
#include "engine/robot/Eye.h"
#include "engine/robot/Hand.h"
#include "farm/grid/GridController.h"
#include "farm/grid/IsoGrid.h"
#include "farm/touch/CameraManager.h"
#include "farm/touch/FarmEvent.h"
#include "features/items/CanPay.h"
#include "features/items/EventPoints.h"
#include "features/items/TimeShortenButton.h"
#include "features/items/UiInsufficientObjectPurchasePopup.h"
#include "features/items/UiItemIcon.h"
#include "features/items/UiMovieOrHammerWarehouseExpansionPopup.h"
#include "features/items/UiProgressArea.h"
#include "features/items/UiWarehouseLevelPopup.h"
#include "net/wire/InventoryApi.h"
#include "ui/controls/DragIcon.h"
#include "ui/controls/IconCard.h"
#include "ui/layout/UiFarmObjectFollower.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/rewards/MoveIconLayer.h"

class ItemsTest : public GameStage, public testing::WithParamInterface<Lang> {
protected:
    void Begin(const std::string& beginning) { Open(beginning, GetParam()); }
    static void Look(const std::string& name) {
        const char* const languages[] = {"en", "ja", "zh_tw"};
        int at = GetParam() == Lang::EN ? 0 : GetParam() == Lang::JA ? 1 : 2;
        Shoot("items_" + name + "_" + languages[at]);
    }
    // Adds the picture of an item to the farm page.
    Handle<UiItemIcon> Put(UiItemIcon::IconType type, int itemId, Vec2 place) {
        auto icon = instantiate(findTemplate("UiItemIcon")->get<UiItemIcon>(), See("UIFarmArea"));
        icon->object.moveLocal(place);
        icon->SetIconType(type);
        icon->SetItemId(itemId);
        Run(0.1f);
        return icon;
    }
    void Hold(const UiItemIcon& icon, bool down) {
        Hand::moveMouse(screenPlace(icon.object));
        Hand::pressMouse(screenPlace(icon.object), down);
        Run(0.1f);
    }
    static std::string Says(const std::string& path) { return shownText(*findSeen(path)); }
};
// What needn't be tried in every language.
class ItemsOnceTest : public GameStage {};
INSTANTIATE_TEST_SUITE_P(Languages, ItemsTest, testing::Values(Lang::EN, Lang::JA, Lang::ZH_TW));

TEST_P(ItemsTest, AFullWarehouseGrowsForHammersThatCanBeBought) {
    Begin(R"({"level": 5, "jewels": 100, "warehouseLevel": 8, "items": {"10101": 100}})");
    int jewels = UserDataManager::GetTotalJewel();
    int missing = 4 - UserDataManager::GetItemCount(90006);
    service<WarehouseAlert>().ShowWarehouseMaxAlert();
    service<WarehouseAlert>().ShowWarehouseMaxAlert();
    Run(0.5f);
    EXPECT_EQ(popups->GetPopupCount(), 1);
    Look("warehouse_full");
    Tap("UiWarehouseMaxAlertPopup/HammerButton");
    Run(0.3f);
    Look("warehouse_grows");
    Tap("UiWarehouseExtendedPopup/BtnExtended");
    Run(0.3f);
    Look("shortage_hammer");
    Tap("UiInsufficientObjectPurchasePopup/MakePurchase");
    Run(0.3f);
    Look("warehouse_grown");
    Tap("UiOkPopup/Ok");
    Finish();
    EXPECT_EQ(popups->GetPopupCount(), 0);
    EXPECT_EQ(UserDataManager::GetWarehouseCapacity(true), 140);
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels - missing * 5);
    OpenAgain();
    EXPECT_EQ(UserDataManager::GetWarehouseCapacity(true), 140);
}

TEST_P(ItemsTest, AVideoEnlargesTheWarehouseOnceInEachHalfOfTheDay) {
    Begin(R"({"level": 5, "warehouseLevel": 5})");
    popups->CreatePopup<UiMovieOrHammerWarehouseExpansionPopup>(true);
    Run(0.3f);
    Tap("UiMovieOrHammerWarehouseExpansionPopup/MovieButton");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("DesktopVideo/Applause")); }));
    Tap("DesktopVideo/Close");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiOkPopup/Ok")); }));
    Run(0.3f);
    EXPECT_NE(Says("UiOkPopup/Body").find("101"), std::string::npos) << Says("UiOkPopup/Body");
    Look("warehouse_video");
    Tap("UiOkPopup/Ok");

    popups->CreatePopup<UiMovieOrHammerWarehouseExpansionPopup>(true);
    Run(0.3f);
    Tap("UiMovieOrHammerWarehouseExpansionPopup/NotReadyMovieButton");
    Run(0.3f);
    Look("warehouse_rest");
    Tap("UiOkPopup/Ok");
    popups->CreatePopup<UiWarehouseLevelPopup>(true);
    Run(0.3f);
    Look("warehouse_level");
}

// First coins and several things are missing; then jewels, which lead to their shop.
TEST_P(ItemsTest, TheActionGoesOnAfterMissingThingsAreBought) {
    Begin(R"({"level": 5, "jewels": 100, "items": {"30101": 1}})");
    int jewels = UserDataManager::GetTotalJewel(), coins = UserDataManager::GetCoin(), done = 0;
    Map<int, int> needed;
    needed.set(30101, 4);
    needed.set(10104, 1);
    needed.set(10101, 0);
    Action<> act = {popups, [&] { done += canPay(needed, coins + 51, {}); }};
    EXPECT_FALSE(canPay(needed, coins + 51, act));
    Run(0.3f);
    Look("shortage");
    int price = Shortage::Of(needed, coins + 51).CalcCost();
    Tap("UiInsufficientObjectPurchasePopup/MakePurchase");
    EXPECT_EQ(done, 1);
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels - price);

    EXPECT_FALSE(canPay(needed, 1000000, act));
    Run(0.6f);  // a button that pays ignores a tap right after others
    Tap("UiInsufficientObjectPurchasePopup/MakePurchase");
    Run(0.3f);
    Look("shortage_jewels");
    EXPECT_EQ(popups->GetPopupCount(), 2);
    Tap("UiInsufficientObjectPurchasePopup/GotoShop");
    EXPECT_EQ(popups->GetPopupCount(), 0);
    EXPECT_EQ(done, 1);
}

// What has been harvested a moment ago isn't bought a second time.
TEST_F(ItemsOnceTest, MissingThingsAreOfferedOnlyAfterFlyingOnesHaveLanded) {
    struct Lagging : ShownStock {
        int Item(int) const override { return shown; }
        int shown = 0;
    };
    Open(R"({"level": 5, "items": {"10101": 5}})");
    auto stock = make<Lagging>();
    provided<ShownStock> = stock;
    MoveIconLayer::Instance()->MoveIcon({{.itemId = 10101, .num = 5, .type = MoveIconType::Item}});
    Map<int, int> needed;
    needed.set(10101, 5);
    int paid = 0;
    EXPECT_FALSE(canPay(needed, 0, {popups, [&] { paid += canPay(needed, 0, {}); }}));
    Run(0.5f);
    EXPECT_EQ(popups->GetPopupCount(), 0);
    stock->shown = 5;
    EXPECT_TRUE(WaitFor([&] { return paid == 1; }));
    EXPECT_EQ(popups->GetPopupCount(), 0);
    provided<ShownStock> = nullptr;
}

// Flying coins don't delay the offer of other missing things. If the missing things themselves are flying,
// they land soon, however many others are flying before them.
TEST_F(ItemsOnceTest, OtherFlyingRewardsDontDelayTheOfferOfMissingThings) {
    Open(R"({"level": 5, "jewels": 100})");
    auto shortage = [] { return findSeen("UiInsufficientObjectPurchasePopup"); };
    Map<int, int> needed;
    needed.set(30101, 4);
    MoveIconLayer::Instance()->MoveIcon({{.num = 90, .type = MoveIconType::Coin}});
    EXPECT_FALSE(canPay(needed, 0, {}));
    Run(0.1f);
    EXPECT_TRUE(shortage());
    PressBack();
    Run(3);

    List<MoveIconData> rewards;
    for (int i = 0; i < 12; ++i) rewards.add({.num = 1, .type = MoveIconType::Xp});
    rewards.add({.itemId = 30101, .num = 4, .type = MoveIconType::Item});
    UserDataManager::AddItem(30101, 4, false);
    MoveIconLayer::Instance()->MoveIcon(rewards);
    Run(0.1f);
    bool isPaid = false;
    EXPECT_FALSE(canPay(needed, 0, {popups, [&] { isPaid = canPay(needed, 0, {}); }}));
    Run(2);
    EXPECT_TRUE(isPaid);
    EXPECT_FALSE(shortage());
}

// Jewels that still fly to their counter are the player's already.
TEST_F(ItemsOnceTest, JewelsOnTheirWayCanBeSpent) {
    Open(R"({"level": 5, "jewels": 5})");
    auto counter = [this] { return shownText(*See("MainStatus/Jewels")); };
    UserDataManager::UseJewel(UserDataManager::GetTotalJewel() - 5);
    UserDataManager::AddFreeJewel(20);
    MoveIconLayer::Instance()->MoveIcon({{.num = 20, .type = MoveIconType::Jewel}});
    EXPECT_TRUE(canPayJewels(15));
    UserDataManager::UseJewel(15);
    Run(0.1f);
    EXPECT_EQ(counter(), "0");
    Run(4);
    EXPECT_EQ(counter(), "10");
    EXPECT_FALSE(canPayJewels(11));
}

TEST_P(ItemsTest, JewelsEndAWait) {
    Begin(R"({"level": 5, "jewels": 100})");
    auto area = instantiate(findTemplate("UiCropProgress")->get<UiProgressArea>(), popups->popupParent);
    std::int64_t now = CommonUtil::DeviceTime(), shortenedAt = 0;
    int ended = 0, jewels = UserDataManager::GetTotalJewel();
    area->SetUp(now - 600000, now + 1200000, {area, [&] { ++ended; }});
    area->SetItemName(10101);
    area->SetTimeShortenCallback({area, [&](int left, std::int64_t at, int price) {
                                      EXPECT_EQ(left, jewels - 2);
                                      EXPECT_EQ(price, 2);
                                      shortenedAt = at;
                                  }});
    Run(0.3f);
    Look("progress");
    Tap("UiCropProgress/TimeShortenButton");
    Run(0.3f);
    Look("shorten");
    Tap("TimeShortenDialogPopup/BtnUseCurrency");
    EXPECT_GE(shortenedAt, now);
    EXPECT_EQ(popups->GetPopupCount(), 0);

    Tap("UiCropProgress/TimeShortenButton");
    Pass(1195);
    Run(0.1f);
    EXPECT_EQ(popups->GetPopupCount(), 0) << "the question closes when the wait is almost over";
    EXPECT_EQ(ended, 0);
    Pass(5);
    Run(0.1f);
    EXPECT_EQ(ended, 1);
}

// Wherever the icon is, its bubble lies on the screen and not under the finger.
TEST_P(ItemsTest, AHeldIconShowsTheDetailsOfItsItem) {
    Begin(R"({"level": 12, "items": {"10103": 12, "30101": 8}})");
    struct Event : EventPoints {
        Points ForMaking(const ProductionItem& item) const override {
            return {item.id == 40401 ? 12 : 0, true};
        }
    };
    provided<EventPoints> = make<Event>();
    using Kind = UiItemIcon::IconType;
    struct {
        const char* name;
        Kind kind;
        int item;
        Vec2 place;
    } cases[] = {{"recipe", Kind::ProductionItem, 40402, {-200, -300}},
                 {"event", Kind::ProductionItem, 40401, {0, -300}},
                 {"locked", Kind::ProductionItem, 40405, {300, -300}},
                 {"milk", Kind::HusbandryItem, 30101, {-320, 440}},
                 {"fruit", Kind::TreeItem, 20101, {0, 100}},
                 {"order", Kind::Default, 40401, {0, 440}}};
    for (const auto& each : cases) {
        auto icon = Put(each.kind, each.item, each.place);
        icon->harvestTime = CommonUtil::DeviceTime() + 90000;
        Hold(*icon, true);
        Look(std::string("details_") + each.name);
        auto card = popups->object.parent()->below<IconCard>();
        ASSERT_TRUE(card) << each.name;
        Rect place = card->object.toWorld().around(card->object.rect()), screen{{-360, -640}, {720, 1280}};
        EXPECT_TRUE(screen.has(place.min) && screen.has(place.max())) << each.name;
        EXPECT_FALSE(place.has(icon->object.center())) << each.name;
        Hold(*icon, false);
        EXPECT_FALSE(popups->object.parent()->below<IconCard>()) << each.name;
        destroy(icon->object);
    }
    provided<EventPoints> = nullptr;
}

// A balloon stays on the screen with its tail on its place on the farm; a lifted icon stays below the finger.
TEST_F(ItemsOnceTest, ABalloonFollowsTheFarmAndAnIconTheFinger) {
    Open(R"({"level": 5})");
    auto balloon = instantiate(findTemplate("UiBuildTimerBalloon"), See("UIFarmArea"));
    auto follower = balloon->get<UiFarmObjectFollower>();
    auto cameras = CameraManager::instance;
    follower->SetCameras(cameras->farmCamera, cameras->menuCamera);
    auto place = newObject("Place", cameras->farmCamera->object.parent());
    follower->SetFollowObject(place);
    int shot = 0;
    for (Vec2 screen : {Vec2{360, 600}, Vec2{60, 600}, Vec2{700, 1260}, Vec2{360, 1270}}) {
        place->moveWorld(cameras->farmCamera->toWorld(screen));
        Run(0.1f);
        Rect on = balloon->toWorld().around(balloon->rect()), all{{-360, -640}, {720, 1280}};
        EXPECT_TRUE(all.has(on.min) && all.has(on.max())) << screen.x << ", " << screen.y;
        Shoot("items_balloon" + std::to_string(++shot));
    }
    auto icon = DragIcon::Lift(findTemplate("DragIcon")->get<DragIcon>(), *balloon, sprite("item_10101"));
    icon->MoveTo({100, 200});
    EXPECT_LT((screenPlace(icon->object) - Vec2{100, 200}).length(), 1);
    Shoot("items_drag");
}

// The stage fails the test if game and server count differently.
TEST_F(ItemsOnceTest, ABoostDoublesTheHarvest) {
    Open(R"({"level": 5, "items": {"90002": 1},
             "tiles": [{"decoId": 1010100, "x": 55, "y": 53, "cropId": 10101, "cropTime": 1}]})");
    int held = UserDataManager::GetItemCount(10101);
    UserDataManager::UseSpecialItem(90002, 1);
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->UpdateItem(90002);
    UseSpecialReq request;
    request.itemId = 90002;
    request.updatedStatus = status->ConvertToHash();
    network->UseSpecial(request);
    Finish();
    Tap(FarmEvent::Instance->grid->object.below<Camera>()->toScreen(IsoGrid::ToWorld({55, 53})));
    Run(2);
    Finish();
    EXPECT_EQ(UserDataManager::GetItemCount(10101), held + 2);
}
