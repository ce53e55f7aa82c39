#include "ProductionStage.h"
#include "farm/decos/TreeDecoObject.h"
#include "farm/touch/DecoMove.h"
#include "farm/touch/FarmEvent.h"

class TreeTest : public ProductionStage {
protected:
    static constexpr Cell AT_TREE{57, 57};
    static Handle<TreeDecoObject> Tree() {
        return GridController::Instance->GetDecoFromGrid(AT_TREE)->object.get<TreeDecoObject>();
    }
    void TapTree() {
        Tap(screenPlace(Tree()->object));
        Run(0.8f);
    }
    void HurryTree() {
        TapTree();
        Tap("UiTreeProgress/TimeShortenButton");
        Run(0.5f);
        Tap("BtnUseCurrency");
        Run(0.5f);
        EXPECT_TRUE(Tree()->CanHarvest());
    }
};

// The tree's other look bears fruit that takes longer, which goes on growing in the game and on the server.
TEST_F(TreeTest, JewelsRipenOnlyTheFruitThatTheyWerePaidFor) {
    Open(R"({"level": 20, "jewels": 100, "tiles": [{"decoId": 1020200, "x": 57, "y": 57, "cropId": -1}]})");
    Run(1);
    TapTree();
    Drag("Basket20201", "deco1020200");
    Run(1);
    ASSERT_FALSE(Tree()->CanHarvest());
    HurryTree();
    EXPECT_EQ(Tree()->decoId, 1020200);
    FarmEvent::Instance->move->ChangeDecoArrangeImmediately(Tree(), 1020201);
    Run(3);  // the server hears of it
    ASSERT_FALSE(Tree()->CanHarvest());
    Restart();
    Run(1);
    EXPECT_FALSE(Tree()->CanHarvest());
    HurryTree();
    Run(3);
}
