#include "Stage.h"
#include "engine/draw/AutoLayout.h"
#include "engine/draw/Font.h"
#include "engine/draw/Text.h"

using AutoLayoutTest = Stage;

static Vec2 corner(const Handle<Object>& o) { return o->toWorld(o->rect().min); }

TEST_F(AutoLayoutTest, ShownChildrenStandInRows) {
    auto list = put("list", {}, {200, 200});
    auto a = put("a", {}, {50, 40}, list), b = put("b", {}, {30, 20}, list), c = put("c", {}, {50, 40}, list);
    auto ground = put("ground", {}, {}, list);
    ground->anchorMin = {0, 0};
    ground->anchorMax = {1, 1};
    auto layout = list->add<AutoLayout>();
    layout->spacing = {10, 5};
    layout->left = 3;
    layout->top = 2;
    layout->layout();
    EXPECT_EQ(corner(a), (Vec2{-97, 58}));
    EXPECT_EQ(corner(b), (Vec2{-97, 33}));
    EXPECT_EQ(corner(c), (Vec2{-97, -12}));
    EXPECT_EQ(ground->rect().size, (Vec2{200, 200}));
    b->hide();
    layout->columns = 2;
    layout->layout();
    EXPECT_EQ(corner(c), (Vec2{-37, 58}));
    layout->cell = {20, 20};
    layout->columns = 0;
    layout->align = {0.5f, 0.5f};
    layout->left = layout->top = 0;
    layout->layout();
    EXPECT_EQ(corner(a), (Vec2{-25, -10}));
    EXPECT_EQ(corner(c), (Vec2{5, -10}));
}

TEST_F(AutoLayoutTest, ARowGrowsToItsGreatestWidth) {
    auto row = put("row", {}, {});
    auto layout = row->add<AutoLayout>();
    layout->columns = 0;
    layout->fitWidth = true;
    layout->widest = 100;
    for (float width : {50.f, 100.f}) {
        put("item", {}, {50, 10}, row);
        layout->layout();
        EXPECT_EQ(row->rect().size.x, width);
    }
    put("one too many", {}, {50, 10}, row);
    layout->layout();
    EXPECT_EQ(row->rect().size.x, 100);
}

TEST_F(AutoLayoutTest, ObjectsFitAroundTheirContents) {
    auto bubble = put("bubble", {}, {}), row = put("row", {}, {}, bubble);
    put("icon", {}, {40, 40}, row);
    auto label = put("label", {}, {}, row);
    auto text = label->add<Text>();
    text->font = make<Font>();
    text->text = "\n\n";  // three lines
    for (auto& o : {bubble, row, label}) {
        auto layout = o->add<AutoLayout>();
        layout->fitWidth = layout->fitHeight = true;
        layout->columns = 0;
    }
    bubble->get<AutoLayout>()->left = 10;
    bubble->get<AutoLayout>()->layout();
    float high = text->preferredSize().y;
    EXPECT_GT(high, 40);
    EXPECT_EQ(bubble->size, (Vec2{50, high}));
    EXPECT_EQ(row->size, (Vec2{40, high}));
}

TEST_F(AutoLayoutTest, OnlyAChangedSizeCausesANewLayout) {
    auto list = put("list", {}, {200, 200}), a = put("a", {}, {50, 40}, list);
    list->add<AutoLayout>();
    layOutScene();
    EXPECT_EQ(corner(a), (Vec2{-100, 60}));
    a->position = {1, 2};  // as an animation does
    layOutScene();
    EXPECT_EQ(a->position, (Vec2{1, 2}));
    a->size.x = 60;
    layOutScene();
    EXPECT_EQ(corner(a), (Vec2{-100, 60}));
}

TEST_F(AutoLayoutTest, OneChildOfAColumnTakesTheHeightThatIsLeft) {
    auto screen = put("screen", {}, {400, 500}), window = put("window", {}, {200, 300}, screen);
    put("title", {}, {100, 40}, window);
    auto list = put("list", {}, {100, 10}, window), rows = put("rows", {}, {100, 220}, list);
    auto layout = window->add<AutoLayout>();
    layout->grows = list;
    layout->top = 20;
    layout->inside = 50;
    layout->layout();
    EXPECT_EQ(list->size.y, 240);
    layout->fitHeight = true;
    layOutScene();
    EXPECT_EQ(list->size.y, 220);
    EXPECT_EQ(window->size.y, 280);
    rows->size.y = 2000;  // more than there is room for
    layOutScene();
    EXPECT_EQ(list->size.y, 340);
    EXPECT_EQ(window->size.y, 400);
}
