#include <gtest/gtest.h>

#include "engine/scene/Engine.h"
#include "engine/scene/Motion.h"
#include "engine/scene/Templates.h"
#include "engine/scene/Tween.h"

namespace {

struct TweenTest : testing::Test {
    Handle<Object> o = newObject("o");
    std::string heard;
    Action<> hears(const std::string& what) {
        return {o, [this, what] { heard += what; }};
    }
    std::string take() { return std::exchange(heard, ""); }
    void TearDown() override { Engine::endScene(); }
};

}  // namespace

TEST_F(TweenTest, StepsFollowEachOtherOrRunSideBySide) {
    o->position = {10, 10};
    auto t = tween()
                 .to(o, &Object::position, onlyX(20), 1)
                 .ease(Ease::Linear)
                 .with(o, &Object::angle, 90, 0.5f)
                 .ease(Ease::Linear)
                 .delay(0.25f)
                 .callWith(hears("turn "))
                 .call(hears("there "))
                 .to(o, &Object::position, onlyX(0), 1)
                 .call(hears("back "));
    Engine::runFrame(0.125f);
    EXPECT_EQ(take(), "");
    Engine::runFrame(0.375f);
    EXPECT_EQ(o->position, (Vec2{15, 10}));
    EXPECT_EQ(o->angle, 45);
    EXPECT_EQ(take(), "turn ");
    Engine::runFrame(0.5f);
    EXPECT_EQ(take(), "there ");
    Engine::runFrame(2);
    EXPECT_EQ(take(), "back ");
    EXPECT_EQ(o->position, (Vec2{0, 10}));
    EXPECT_TRUE(t.finished() && !t.running());
}

TEST_F(TweenTest, StopsWithoutCallbacksWhenAnObjectIsDestroyed) {
    auto other = newObject("other");
    auto t = tween().to(o, &Object::angle, 90, 1).to(other, &Object::angle, 90, 1).call(hears("never"));
    Engine::runFrame(0.5f);
    destroyNow(other);
    Engine::run(3);
    EXPECT_EQ(take(), "");
    EXPECT_FALSE(t.running() || t.finished());
}

TEST_F(TweenTest, StopsAndFinishesAlsoFromItsOwnCalls) {
    Tween t = tween().to(o, &Object::angle, 90, 1).call(hears("a")).wait(1).call(hears("b"));
    Engine::runFrame(0.5f);
    t.stop();
    t.finish();
    Engine::run(3);
    EXPECT_LT(o->angle, 90);
    EXPECT_EQ(take(), "");

    t = tween();
    t.call({o, [&t] { t.finish(); }}).call(hears("a")).to(o, &Object::angle, 7, 5).call(hears("b"));
    Engine::runFrame(0.1f);
    EXPECT_EQ(take(), "ab");
    EXPECT_EQ(o->angle, 7);
    EXPECT_TRUE(t.finished());

    t = tween();
    t.call({o, [&t] { t.stop(); }}).call(hears("never"));
    Engine::runFrame(0.1f);
    EXPECT_EQ(take(), "");
}

TEST_F(TweenTest, RepeatsAndComesBack) {
    o->angle = 10;
    auto t = tween().to(o, &Object::angle, 20, 1).ease(Ease::Linear).call(hears("x")).repeat(2, true);
    Engine::runFrame(1);
    EXPECT_EQ(o->angle, 20);
    Engine::runFrame(0.25f);
    EXPECT_EQ(o->angle, 17.5f);
    Engine::runFrame(1);
    EXPECT_EQ(o->angle, 10);
    EXPECT_TRUE(t.finished());
    EXPECT_EQ(take(), "x");

    t = tween().to(o, &Object::angle, 20, 1).ease(Ease::Linear).repeat();
    Engine::runFrame(1);
    Engine::runFrame(0.5f);
    EXPECT_EQ(o->angle, 15);  // begins at its first value again
    t.finish();
    EXPECT_EQ(o->angle, 20);
    t.jump(0.25f);
    EXPECT_EQ(o->angle, 12.5f);
    EXPECT_TRUE(t.running());
}

TEST_F(TweenTest, MotionsComeBackToWhereTheyBegan) {
    tween().run(o, 1, hops(o, 30, 2)).ease(Ease::Linear).runWith(o, 1, punch(o, {0.15f, 0.15f}));
    Engine::runFrame(0.25f);
    EXPECT_NEAR(o->position.y, 30, 1e-3f);
    EXPECT_GT(o->scale.x, 1);
    Engine::runFrame(1);
    EXPECT_NEAR(o->position.y, 0, 1e-3f);
    EXPECT_NEAR(o->scale.x, 1, 1e-6f);
}

TEST_F(TweenTest, EasingsBeginAndEndWhereTheyShould) {
    for (int e = 0; e <= int(Ease::OutCirc); ++e) {
        EXPECT_FLOAT_EQ(eased(Ease(e), 0), 0) << e;
        EXPECT_FLOAT_EQ(eased(Ease(e), 1), 1) << e;
    }
    EXPECT_FLOAT_EQ(eased(Ease::InOutQuad, 0.25f), 0.125f);
    EXPECT_FLOAT_EQ(eased(Ease::OutCubic, 0.5f), 0.875f);
}
