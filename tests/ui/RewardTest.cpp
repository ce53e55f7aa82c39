#include "UiStage.h"
#include "core/services/ShownBalances.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "ui/rewards/BoxOpenAnimation.h"
#include "ui/rewards/BoxOpenRankUpTracker.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/MoveItemIcon.h"
#include "ui/rewards/RankUpCompleteAnimation.h"
#include "ui/texts/UiTextCountTotal.h"

namespace {

struct Counted : ShownBalances {
    std::string heard;
    void AddCoins(int amount) override { heard += std::to_string(amount) + " "; }
    void AddXp(int amount) override { heard += "xp" + std::to_string(amount) + " "; }
};

}  // namespace

class RewardTest : public UiStage {
protected:
    void SetUp() override {
        UiStage::SetUp();
        provided<ShownBalances> = counted = make<Counted>();
        layer = instantiate(findTemplate("MoveIconLayer")->get<MoveIconLayer>());
        Engine::run(0.1f);
    }
    void TearDown() override {
        provided<ShownBalances> = nullptr;
        UiStage::TearDown();
    }
    int Flying() const { return layer->object.all<MoveItemIcon>().size(); }

    Handle<MoveIconLayer> layer;
    Ref<Counted> counted;
};

TEST_F(RewardTest, CoinsArrivePieceByPieceAndThenTheNextThing) {
    EXPECT_EQ(MoveIconLayer::SplitAmount(25).size(), 13);
    EXPECT_EQ(MoveIconLayer::SplitAmount(19).size(), 19);
    EXPECT_EQ(MoveIconLayer::SplitAmount(105)[10], 5);
    EXPECT_EQ(MoveIconLayer::SplitAmount(-7)[0], -7);

    layer->MoveIcon({{.num = 30, .type = MoveIconType::Coin},
                     {.num = 0, .type = MoveIconType::Xp},
                     {.num = 5, .type = MoveIconType::Xp}});
    Engine::run(1.3f);
    EXPECT_EQ(counted->heard, "");
    Engine::run(0.8f);
    EXPECT_EQ(counted->heard, "3 3 3 3 3 3 3 3 3 3 ");
    EXPECT_EQ(Flying(), 1);
    Engine::run(1.2f);
    EXPECT_EQ(counted->heard, "3 3 3 3 3 3 3 3 3 3 xp5 ");
    EXPECT_EQ(Flying(), 0);
    EXPECT_EQ(layer->object.all<Text>().size(), 0);
}

TEST_F(RewardTest, DroppedRewardIconsAreNotCounted) {
    bool drop = false;
    layer->MoveIcon({{.num = 1, .type = MoveIconType::Xp, .dropCondition = [&drop] { return drop; }}});
    Engine::run(0.7f);
    EXPECT_EQ(Flying(), 1);
    drop = true;
    Engine::run(0.1f);
    EXPECT_EQ(Flying(), 0);
    Engine::run(2);
    EXPECT_EQ(counted->heard, "");
}

class BoxOpenTest : public RewardTest {
protected:
    Handle<BoxOpenAnimation> Open() {
        auto popup = popups->CreatePopup<BoxOpenAnimation>(true, PopupManager::LayerType::ANIMATION);
        popup->Init(12, 1,
                    {{.name = "Coins", .sprite = sprite("coin"), .amount = 80},
                     {.name = "Lamp", .sprite = sprite("deco_thumb_1010100"), .isNew = true, .rarity = 3},
                     {.name = "Tree",
                      .sprite = sprite("deco_thumb_1020100"),
                      .amount = 5,
                      .showArrange = true,
                      .arrangeNum = 8,
                      .arrangeTotal = 10}});
        popup->OnCloseEvent.add({popups, [this](int id) { closed = id; }});
        return popup;
    }
    static std::string Shown(const Handle<BoxOpenAnimation>& popup) {  // the thing that is presented now
        return popup->itemTexts->alpha > 0 ? popup->txtItemName->text : "";
    }
    void TapUntilTheEnd(const Handle<BoxOpenAnimation>& popup) {
        std::string last;
        for (int i = 0; i < 1200 && !popup->btnEndItemsOk->active(); ++i) {
            if (Shown(popup) != last) seen += (last = Shown(popup)) + (last.empty() ? "" : " ");
            isMeterSeen |= popup->arrangeMeter->object.active() && !last.empty();
            popup->OnUserTap();
            Engine::runFrame(1 / 60.f);
        }
    }
    std::string seen;
    bool isMeterSeen = false;
    int closed = 0;
};

TEST_F(BoxOpenTest, ThingsComeOutOneAfterTheOther) {
    auto popup = Open();
    Engine::run(0.5f);
    popup->OnUserTap();  // too early
    popup->Close();
    Engine::run(3);
    EXPECT_EQ(Shown(popup), "");
    TapUntilTheEnd(popup);
    EXPECT_EQ(seen, "Coins Lamp Tree ");
    EXPECT_TRUE(isMeterSeen);
    EXPECT_EQ(popup->arrangeMeter->object.get<Text>()->text, "10/10");
    EXPECT_EQ(popup->endItemsParent->childCount(), 3);
    Press(popup->btnEndItemsOk);
    EXPECT_EQ(closed, 12);
    Engine::run(0.3f);  // it fades
    EXPECT_FALSE(popup);
}

TEST_F(BoxOpenTest, TheBackKeyGoesOnAsATapDoes) {
    auto popup = Open();
    Engine::run(3);
    PressBack();
    Engine::run(3);
    EXPECT_EQ(Shown(popup), "Coins");
}

TEST_F(BoxOpenTest, ThingsWithoutAPictureAreNamed) {
    auto popup = popups->CreatePopup<BoxOpenAnimation>(true, PopupManager::LayerType::ANIMATION);
    popup->Init(12, 1, {{.name = "Points", .amount = 80}});
    Engine::run(3);
    TapUntilTheEnd(popup);
    EXPECT_EQ(seen, "Points ");
}

TEST_F(BoxOpenTest, SkippingShowsOnlyNewThings) {
    auto popup = Open();
    Engine::run(1);
    Press(popup->btnSkip);
    EXPECT_FALSE(popup->btnSkip->shown());
    TapUntilTheEnd(popup);
    EXPECT_EQ(seen, "Lamp ");
    EXPECT_EQ(popup->endItemsParent->childCount(), 3);
    PressBack();
    EXPECT_EQ(closed, 12);
}

TEST_F(BoxOpenTest, ManyThingsStandCloserTogether) {
    auto popup = popups->CreatePopup<BoxOpenAnimation>(true, PopupManager::LayerType::ANIMATION);
    List<BoxOpenItem> things;
    for (int i = 0; i < 30; ++i) things.add({.sprite = sprite("coin"), .amount = i});
    popup->Init(1, 1, things);
    Engine::run(1);
    Press(popup->btnSkip);
    TapUntilTheEnd(popup);
    Shoot("ui_box_many");
    const Object &tiles = *popup->endItemsParent, &room = *tiles.parent();
    EXPECT_LE(tiles.rect().size.y * tiles.scale.y, room.rect().size.y + 0.01f);
}

TEST_F(RewardTest, TheTrackerKeepsTheLastCountUntilItIsReset) {
    auto& tracker = BoxOpenRankUpTracker::Instance();
    tracker.Init();
    tracker.UpdateDecoAmount(7, 3);
    tracker.UpdateDecoAmount(7, 5);
    EXPECT_EQ(tracker.GetDecoCount(7), 5);
    EXPECT_EQ(tracker.GetDecoCount(5), -1);
    tracker.Init();
    EXPECT_FALSE(tracker.ContainsDeco(7));
}

TEST_F(RewardTest, ARankUpWaitsForATapAfterItsLight) {
    auto popup = popups->CreatePopup<RankUpCompleteAnimation>(true, PopupManager::LayerType::ANIMATION);
    auto before = sprite("deco_thumb_1010100"), after = sprite("deco_thumb_1020100");
    popup->Init(before, after);
    Engine::run(1);
    EXPECT_EQ(popup->imgDeco->sprite, before);
    popup->OnUserInput();  // too early
    Engine::run(3);
    EXPECT_EQ(popup->imgDeco->sprite, after);
    EXPECT_EQ(popup->imgDeco->object.scale, (Vec2{1, 1}));
    EXPECT_FALSE(popup->isFinished());
    popup->OnUserInput();
    Engine::run(0.1f);
    EXPECT_TRUE(popup->isFinished());
}
