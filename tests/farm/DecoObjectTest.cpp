#include "FarmStage.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Drawing.h"
#include "engine/scene/Engine.h"
#include "farm/decos/DecoObject.h"
#include "farm/decos/Effect.h"
#include "farm/decos/EffectManager.h"
#include "farm/grid/IsoGrid.h"

class DecoObjectTest : public FarmStage {
protected:
    static constexpr int HOUSE = 2000210, PATH = 6000100;
};

TEST_F(DecoObjectTest, StandsOnItsCellsAndInTheirOrder) {
    Build();
    auto house = grid->ObjectCreate(HOUSE, {10, 4}, false);
    int size = house->GetSize();
    EXPECT_EQ(house->object.local(), IsoGrid::MiddleOf({10, 4}, size));
    EXPECT_EQ(house->GetSortingOrder(), (10 + 4 + size - 1) * 10 + 5);
    EXPECT_TRUE(house->IsTouchDeco({10 + size - 1, 4}));
    EXPECT_FALSE(house->IsTouchDeco({10 + size, 4}));
    EXPECT_FALSE(house->SetWorldPositionFromGrid({10, 4}));
    // Past the land there is only the sea.
    EXPECT_TRUE(house->SetWorldPositionFromGrid({140, -5}));
    EXPECT_EQ(house->GetGrid(), Cell(80 - size, 0));
    auto path = grid->ObjectCreate(PATH, {50, 50}, false);
    EXPECT_EQ(path->object.get<Canvas>()->sortingLayer, SortingLayer::GroundLayer);
    EXPECT_TRUE(path->CanEnter());
}

TEST_F(DecoObjectTest, AHopEndsBeforeAFlipAndBeforeAMove) {
    Build();
    auto house = grid->ObjectCreate(HOUSE, {50, 52}, false);
    Vec2 ground = house->object.local();
    house->PlayTouchAnimation();
    Engine::run(0.1f);
    EXPECT_GT(house->object.local().y, ground.y);
    house->ChangeFlip();
    Engine::run(0.5f);
    EXPECT_EQ(house->object.scale, Vec2(-1, 1));
    EXPECT_EQ(house->object.local(), ground);
    house->PlayTouchAnimation();
    Engine::run(0.1f);
    house->SetWorldPositionFromGrid({51, 52});
    Engine::run(0.5f);
    EXPECT_EQ(house->object.scale, Vec2(-1, 1));
    EXPECT_EQ(house->object.local(), IsoGrid::MiddleOf({51, 52}, house->GetSize()));
}

TEST_F(DecoObjectTest, EffectsEndUnlessTheyLoop) {
    Build();
    static int ends;
    ends = 0;
    EffectManager::InitData once{.effectType = EffectType::KirakiraSplash, .isLoop = false};
    once.OnFinish = [] { ++ends; };
    auto splash = EffectManager::CreateEffect(once);
    auto loop = EffectManager::CreateEffect({.effectType = EffectType::KirakiraLoop, .parent = grid->object});
    Engine::run(3);
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(splash);
    EXPECT_TRUE(loop);
    EXPECT_FALSE(EffectManager::CreateEffect({}));
}

// The table, the looks, the pictures and the animations must fit together.
TEST_F(DecoObjectTest, EveryDecoOfTheTableCanStandOnAFarm) {
    Build();
    for (const Ref<Deco>& row : DecoHolder::INSTANCE->FindAll())
        for (bool flip : {false, true}) {
            auto deco = grid->ObjectCreate(row->id, {45, 50}, flip);
            ASSERT_TRUE(deco) << row->id;
            Rect seen = deco->object.below<Drawing>()->extent();
            EXPECT_GT(seen.size.x * seen.size.y, 400) << row->id;
            int touched = 0;
            for (float x : {-0.5f, 0.f, 0.5f})
                for (float y : {-0.5f, 0.f, 0.5f}) touched += deco->IsPictureAt(deco->OnPicture({x, y}));
            EXPECT_GT(touched, 0) << row->id;
            destroyNow(deco->object);
        }
}
