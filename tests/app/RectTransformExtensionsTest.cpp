#include <gtest/gtest.h>

#include "app/RectTransformExtensions.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"

using namespace RectTransformExtensions;

namespace {

struct RectTransformExtensionsTest : testing::Test {
    Handle<Object> parent = newObject("parent"), child = newObject("child", parent);
    void SetUp() override {
        parent->size = {200, 100};
        child->size = {40, 20};
        child->anchorMin = child->anchorMax = child->pivot = {0, 1};
        child->position = {10, -20};
    }
    void TearDown() override { Engine::endScene(); }
};

}  // namespace

TEST_F(RectTransformExtensionsTest, MeasuresFromTheTopLeft) {
    EXPECT_EQ(CalcTopLeftAnchoredPos(*child), (Vec2{10, -20}));
    child->pivot = {0.5f, 0.5f};
    EXPECT_EQ(CalcTopLeftAnchoredPos(*child), (Vec2{-10, -10}));
    EXPECT_FLOAT_EQ(CalcTopAndBottom(*child).to, -30);
    EXPECT_EQ(CalcTopLeftAnchoredPosRelativeTo(*parent, *child), Vec2{});
}

TEST_F(RectTransformExtensionsTest, EnclosesChildrenWhereTheyAre) {
    auto other = newObject("other", parent);
    other->size = {10, 10};
    other->position = {60, 30};
    Vec2 before = child->toWorld({}), otherBefore = other->toWorld({});
    ResizeToContents(*parent, 5, 5, 5, 5);
    EXPECT_NEAR(child->toWorld({}).x, before.x, 0.01f);
    EXPECT_NEAR(child->toWorld({}).y, before.y, 0.01f);
    EXPECT_NEAR(other->toWorld({}).x, otherBefore.x, 0.01f);
    EXPECT_NEAR(other->toWorld({}).y, otherBefore.y, 0.01f);
    EXPECT_EQ(CalcTopLeftAnchoredPos(*child).x, 5);
}
