#include "FarmStage.h"
#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/records/TileEntity.h"
#include "core/services/ShownBalances.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "farm/decos/DecoObject.h"
#include "farm/grid/ExpansionTile.h"
#include "farm/grid/FarmExpansion.h"
#include "farm/services/ShortagePurchase.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/popups/UiYesNoPopup.h"

class ExpansionTest : public FarmStage {
protected:
    struct Shop : ShortagePurchase {
        void Offer(const Map<int, int>& what, int coinCount, const Action<>& then,
                   const Func<bool()>&) override {
            items = what;
            coins = coinCount;
            onPurchased = then;
        }
        Map<int, int> items;
        int coins = 0;
        Action<> onPurchased;
    };
    void SetUp() override {
        FarmStage::SetUp();
        instantiate(findTemplate("Popups"));
        shop = make<Shop>();
        provided<ShortagePurchase> = shop;
        UserDataManager::SetLevel(4);
        UserDataManager::SetCoin(10000);
        Build();
        auto screen = newObject("screen")->add<Camera>();
        screen->layers = Set<Layer>();
        screen->layers.add(Layer::UI);
        screen->order = 1;
        expansion = grid->object.get<FarmExpansion>();
    }
    void TearDown() override {
        provided<ShortagePurchase> = nullptr;
        FarmStage::TearDown();
    }
    Handle<UiYesNoPopup> Question() const {
        auto popup = PopupManager::Instance()->GetPopup<UiYesNoPopup>();
        return popup ? popup->object.get<UiYesNoPopup>() : nullptr;
    }
    Ref<Shop> shop;
    Handle<FarmExpansion> expansion;
};

TEST_F(ExpansionTest, OpensTheLandWithItsTreeForItsPrice) {
    Handle<ExpansionTile> land = grid->GetExpansionTile({60, 50});
    EXPECT_TRUE(land->CanExpansion());
    Handle<DecoObject> tree = land->ExpansionDeco();
    int cost = UserDataManager::GetExpansionCost();
    expansion->Expansion(land);
    Engine::run(0.5f);
    Shoot("farm_expansion");
    ASSERT_TRUE(Question());
    Question()->OnClickOK();
    Engine::run(0.1f);

    EXPECT_TRUE(UserDataManager::IsExpanded(CommonUtil::GetExpansionId(60, 50)));
    EXPECT_EQ(UserDataManager::GetCoin(), 10000 - cost);
    EXPECT_FALSE(land);
    EXPECT_TRUE(grid->IsEnterTile({64, 54}));
    ASSERT_TRUE(tree && tree->GetTile());
    EXPECT_TRUE(UserDataManager::GetTileDataList().has(tree->GetTile()->data));
    EXPECT_TRUE(grid->GetExpansionTile({65, 50})->CanExpansion());
}

TEST_F(ExpansionTest, IsPaidOnceHoweverOftenTheShopCallsBack) {
    UserDataManager::SetCoin(50);
    int cost = UserDataManager::GetExpansionCost();
    Handle<ExpansionTile> land = grid->GetExpansionTile({50, 60});
    expansion->ExpansionProcess(land);
    EXPECT_EQ(shop->coins, cost - 50);
    EXPECT_TRUE(land);
    UserDataManager::SetCoin(2000);
    shop->onPurchased();
    shop->onPurchased();
    EXPECT_EQ(UserDataManager::GetCoin(), 2000 - cost);
}

TEST_F(ExpansionTest, IsRefusedFarAwayAndAtALowLevel) {
    expansion->Expansion(grid->GetExpansionTile({10, 10}));
    EXPECT_TRUE(PopupManager::Instance()->GetPopup<UiOkPopup>());
    EXPECT_FALSE(Question());
    for (int id : {1010010, 1010015, 1010020}) UserDataManager::SetExpansionId(id);
    EXPECT_EQ(UserDataManager::GetExpansionUnlockLevel(), 5);
    EXPECT_FALSE(grid->GetExpansionTile({50, 60})->CanExpansion())
        << "there is no sign below the needed level";
    expansion->Expansion(grid->GetExpansionTile({50, 60}));
    Engine::run(0.5f);
    Shoot("farm_expansion_refused");
    EXPECT_FALSE(Question());

    struct AlreadyAtTheNextLevel : ShownBalances {
        int Level() const override { return 5; }
    };
    provided<ShownBalances> = make<AlreadyAtTheNextLevel>();
    expansion->Expansion(grid->GetExpansionTile({50, 60}));
    provided<ShownBalances> = nullptr;
    EXPECT_FALSE(Question()) << "a level that is only shown isn't enough for the server";
}
