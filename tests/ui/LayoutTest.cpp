#include <gtest/gtest.h>

#include "app/ScreenUtil.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Window.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "ui/layout/PageOf.h"
#include "ui/layout/UILayout.h"
#include "ui/layout/UiContentsParent.h"
#include "ui/layout/UiMenuGroup.h"
#include "ui/layout/UiStretchToParentBounds.h"
#include "ui/lists/ObjectPlacer.h"
#include "ui/popups/UiWindowInSight.h"

// Other code reads these places and sizes back, so they have to be exact.
class LayoutTest : public testing::Test {
protected:
    void SetUp() override { parent = Put({200, 100}); }
    void TearDown() override { Engine::endScene(); }
    static Handle<Object> Put(Vec2 size, Handle<Object> on = {}) {
        auto made = newObject("box", on);
        made->size = size;
        return made;
    }
    Handle<Object> parent;
};

TEST_F(LayoutTest, AColumnFitsItsChildren) {
    auto first = Put({50, 20}, parent), second = Put({80, 30}, parent);
    auto stretching = Put({0, 0}, parent), unseen = Put({500, 500}, parent);
    stretching->anchorMax = {1, 1};
    unseen->hide();
    auto layout = parent->add<UILayout>();
    layout->vertAlign = layout->ignoreInactive = true;
    layout->fitToChildrenHorz = layout->fitToChildrenVert = true;
    layout->paddingLeft = layout->paddingTop = layout->paddingRight = layout->paddingBottom = 10;
    layout->spacingVert = 5;
    layout->Layout();
    EXPECT_EQ(first->position, (Vec2{10, -10}));
    EXPECT_EQ(second->position, (Vec2{10, -35}));
    EXPECT_EQ(parent->rect().size, (Vec2{100, 75}));
    EXPECT_EQ((Vec2{layout->calcedWidth, layout->calcedHeight}), parent->rect().size);

    parent->size = {200, 100};
    layout->fitToChildrenHorz = layout->fitToChildrenVert = false;
    layout->horzAlignment = UILayout::HorzAlignment::CENTER;
    layout->vertAlignment = UILayout::VertAlignment::BOTTOM;
    layout->Layout();
    EXPECT_EQ(first->position, (Vec2{75, -35}));
    EXPECT_EQ(second->position, (Vec2{60, -60}));
}

// What a finger lifts is put on the page that `pageOf` finds, so as to be seen over everything else.
TEST_F(LayoutTest, APageIsFoundOnScreensOfAllShapes) {
    auto page = newObject("page"), beside = newObject("beside");
    page->anchorMax = {1, 1};
    beside->anchorMin = {-0.7f, 0};
    beside->anchorMax = {0.3f, 1};  // during a slide
    auto part = Put({50, 50}, Put({700, 900}, page)), other = Put({50, 50}, beside);
    for (auto& each : {page, beside}) each->add<Canvas>();
    for (auto [width, height] :
         {std::pair{800, 1280}, {1600, 2560}, {720, 1280}, {1179, 2556}, {2048, 2732}}) {
        Window::open("test", width, height, true);
        Engine::runFrame(0.01f);
        ScreenUtil::SAFE_RECT = {{}, {float(int(screenSize().x)), float(int(screenSize().y))}};
        EXPECT_EQ(screenSize().x, 720);
        EXPECT_EQ(pageOf(*part), page) << width;
        EXPECT_EQ(pageOf(*other), beside) << width;
    }
    Window::close();
}

TEST_F(LayoutTest, AParentsLayoutFollowsThatOfItsChild) {
    auto inner = Put({10, 10}, parent);
    Put({70, 20}, inner);
    auto outer = parent->add<UILayout>(), row = inner->add<UILayout>();
    row->fitToChildrenHorz = outer->fitToChildrenHorz = true;
    row->paddingLeft = outer->paddingRight = 5;
    row->Layout();
    EXPECT_EQ(parent->rect().size.x, 80);
}

TEST_F(LayoutTest, RowsAreAlignedAlsoWhenTheyAreAddedTo) {
    parent->size = {500, 300};
    List<Handle<Object>> items;
    auto place = [&](int from) {
        return ObjectPlacer::LayoutUniformObjectsInRows(*parent, {20, 10}, {0, -7},
                                                        ObjectPlacer::HAlign::CENTER, items, from,
                                                        [](const Object& o) { return !o.shown(); });
    };
    auto deeper = Put({400, 200}, parent);  // its corner is 50 right of and below the parent's
    for (int i = 0; i < 7; ++i) items.add(Put({100, 40}, i < 5 ? parent : deeper));
    EXPECT_EQ(place(0), 7);
    EXPECT_EQ(items[3]->position, (Vec2{380, -7}));
    EXPECT_EQ(items[4]->position, (Vec2{80, -57}));
    EXPECT_EQ(items[6]->position, (Vec2{270, -7}));

    for (int i = 0; i < 3; ++i) items.add(Put({100, 40}, parent));
    items[0]->hide();
    EXPECT_EQ(place(7), 9);
    EXPECT_EQ(items[5]->position.x, 20 - 50 + 0.f);  // now the first of a full row
    EXPECT_EQ(items[9]->position, (Vec2{200, -107}));

    items[1]->size.x = 800;  // wider than the parent
    items[0]->size.x = 800;
    EXPECT_EQ(place(0), 9);
    EXPECT_EQ(items[2]->position.y, -57);
}

TEST_F(LayoutTest, ABoxGrowsAroundItsContentsWhichStay) {
    auto inner = Put({100, 40}, parent);
    inner->position = {-20, 10};
    auto box = parent->add<UiContentsParent>();
    box->contents = inner;
    box->CalcPadding();
    EXPECT_EQ((Vec2{box->paddingLeft, box->paddingTop}), (Vec2{30, 20}));
    Vec2 corner = inner->toWorld(inner->rect().min);
    inner->pivot = {0, 0};
    inner->position += inner->rect().size * -0.5f;
    inner->size = {160, 60};
    box->ResizeAroundContents();
    EXPECT_EQ(parent->rect().size, (Vec2{260, 120}));
    EXPECT_EQ(inner->toWorld(inner->rect().min), corner);
}

TEST_F(LayoutTest, AGroupsBackgroundReachesAroundItsGoods) {
    auto contents = Put({200, 50}, parent);
    contents->anchorMin = contents->anchorMax = contents->pivot = {0.5f, 1};
    contents->position.y = -30;
    for (float y : {-15.f, -75.f}) ObjectPlacer::SetObjectPos(*Put({100, 50}, contents), {0, y});
    auto group = parent->add<UiMenuGroup>();
    group->contents = contents;
    group->background = parent;
    group->ResizeBackgroundAroundContents();
    EXPECT_EQ(contents->rect().size.y, 110);
    EXPECT_EQ(contents->child(0)->position.y, 0);
    EXPECT_EQ(parent->rect().size.y, 18 + 110 + 30);
    group->DestroyContents();
    EXPECT_EQ(contents->childCount(), 0);
}

TEST_F(LayoutTest, AStretchedObjectKeepsItsAspectRatio) {
    auto part = Put({100, 50}, parent);
    auto stretch = part->add<UiStretchToParentBounds>();
    stretch->mode = UiStretchToParentBounds::Mode::STRETCH_ALL;
    stretch->maintainAspect = true;
    stretch->parentWidth = 200;
    stretch->parentHeight = 100;
    stretch->origWidth = 100;
    stretch->origHeight = 50;
    for (auto [room, size] : {std::pair<Vec2, Vec2>{{400, 100}, {100, 50}}, {{400, 300}, {200, 100}}}) {
        parent->size = room;
        Engine::run(0.1f);
        EXPECT_EQ(part->rect().size, size);
    }
}

TEST_F(LayoutTest, CharactersAboveAWindowStayOnTheScreen) {
    parent->size = {200, 1280};
    auto window = Put({100, 900}, parent), friends = Put({0, 0}, window), guest = Put({40, 40}, friends);
    guest->position.y = 630;
    guest->add<Image>();
    window->add<UiWindowInSight>()->above = {friends};
    Engine::runFrame(0.1f);
    EXPECT_EQ(window->position.y, -18);

    guest->hide();
    // The window ends above the page's buttons at 1040, hides them at 1160 and 1200, is far away at 900.
    struct {
        float height, position;
    } cases[] = {{1040, 46}, {1160, -52}, {1200, -32}, {900, 0}};
    for (auto [height, position] : cases) {
        window->size.y = height;
        Engine::runFrame(0.1f);
        EXPECT_EQ(window->position.y, position) << height;
    }
}
