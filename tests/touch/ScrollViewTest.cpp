#include <SDL.h>

#include "TouchStage.h"
#include "engine/draw/AutoLayout.h"
#include "engine/touch/Button.h"
#include "engine/touch/ScrollView.h"

// A view of 400 by 400 with a content of 400 by 1000, which hangs from its top.
class ScrollViewTest : public TouchStage {
protected:
    void SetUp() override {
        TouchStage::SetUp();
        auto view = put("view", {}, {400, 400});
        scroll = view->add<ScrollView>();
        scroll->content = newObject("content", view);
        content = scroll->content.get();
        content->anchorMin = {0, 1};
        content->anchorMax = {1, 1};
        content->pivot = {0.5f, 1};
        content->size = {0, 1000};
        scroll->horizontal = false;
        frames();
    }
    void release(Vec2 at) {
        finger(SDL_FINGERUP, 0, at);
        frames();
    }
    Handle<ScrollView> scroll;
    Handle<Object> content;
};

TEST_F(ScrollViewTest, ContentStaysUnderTheFingerAndGlidesOn) {
    drag({0, -100}, {30, 0}, 10);
    EXPECT_TRUE(scroll->dragging());
    EXPECT_NEAR(content->position.y, 80, 1);  // without the part that made it a drag
    EXPECT_EQ(content->position.x, 0);
    release({30, 0});
    float left = content->position.y;
    EXPECT_FALSE(scroll->dragging());
    frames(10);
    EXPECT_GT(content->position.y, left + 20);
    frames(300);
    EXPECT_EQ(scroll->velocity, Vec2{});
}

TEST_F(ScrollViewTest, ContentPulledPastAnEdgeReturns) {
    drag({0, 100}, {0, -100}, 10);  // past the top
    EXPECT_LT(content->position.y, -30);
    EXPECT_GT(content->position.y, -190);
    release({0, -100});
    frames(120);
    EXPECT_NEAR(content->position.y, 0, 0.01f);

    scroll->edge = ScrollView::Edge::Clamped;
    drag({0, -100}, {0, 900}, 10);
    EXPECT_FLOAT_EQ(content->position.y, 600);
    release({0, 900});
    frames(10);
    EXPECT_FLOAT_EQ(content->position.y, 600);
    EXPECT_EQ(scroll->progress(), (Vec2{0, 0}));
}

TEST_F(ScrollViewTest, ContentMayBeMovedAndResizedDuringADrag) {
    drag({0, -100}, {0, 0}, 10);
    float before = content->position.y;
    content->position.y += 200;  // rows were added above
    content->size.y += 200;
    finger(SDL_FINGERMOTION, 0, {0, 20});
    frames();
    EXPECT_NEAR(content->position.y, before + 220, 1);
    release({0, 20});
    scroll->velocity = {};
    scroll->setProgress({0, 0.5f});
    EXPECT_FLOAT_EQ(content->position.y, 400);
    frames(10);
    EXPECT_FLOAT_EQ(content->position.y, 400);
}

TEST_F(ScrollViewTest, WhatIsReadStaysInPlaceWhileTheListChanges) {
    content->add<AutoLayout>()->fitHeight = true;
    std::vector<Handle<Object>> rows;
    for (int i = 0; i < 10; ++i) {
        rows.push_back(newObject("row", content));
        rows[i]->size = {400, 100};
    }
    scroll->changeInPlace([&] { rows[0]->size.y = 150; });
    EXPECT_EQ(content->position.y, 0) << "at its top it stays there";
    content->position.y = 420;
    scroll->changeInPlace([&] { rows[1]->hide(); });
    EXPECT_FLOAT_EQ(content->position.y, 320);
    scroll->changeInPlace([&] { rows[9]->hide(); });
    EXPECT_FLOAT_EQ(content->position.y, 320);
    scroll->changeInPlace([&] {
        for (int i = 6; i < 9; ++i) rows[i]->hide();
    });
    EXPECT_FLOAT_EQ(content->position.y, 150) << "the list has no more than this";
}

TEST_F(ScrollViewTest, ReportsThatCodeHasMovedTheContent) {
    std::string told;
    scroll->onScroll.add({scroll, [&](Vec2 to) { told += std::to_string(int(to.y * 100)) + " "; }});
    content->position.y = 300;
    frames(3);
    EXPECT_EQ(told, "50 ");
}

TEST_F(ScrollViewTest, AButtonInsideScrollsItAndIsNotClicked) {
    auto button = put("button", {0, -100}, {100, 100}, content);
    button->anchorMin = button->anchorMax = {0.5f, 1};
    int clicks = 0;
    button->add<Button>()->onClick.add({button, [&] { ++clicks; }});
    frames();
    tap({0, 100});
    EXPECT_EQ(clicks, 1);
    drag({0, 100}, {0, 130}, 3);
    release({0, 130});
    EXPECT_EQ(clicks, 1);
    EXPECT_GT(content->position.y, 10);
}

TEST_F(ScrollViewTest, ATapStopsItsGlideAndClicksNothing) {
    auto rows = put("rows", {}, {}, content);
    rows->anchorMin = {0, 0};
    rows->anchorMax = {1, 1};
    int clicks = 0;
    rows->add<Button>()->onClick.add({rows, [&] { ++clicks; }});
    drag({0, -100}, {0, 0}, 5);
    release({});
    frames(5);
    tap({});
    float stopped = content->position.y;
    frames(5);
    EXPECT_FLOAT_EQ(content->position.y, stopped);
    EXPECT_EQ(clicks, 0);
    tap({});
    EXPECT_EQ(clicks, 1);
}

TEST_F(ScrollViewTest, TurningTheWheelDownLeadsDownOrToTheRight) {
    Pointer mouse;
    mouse.scroll = {0, -1};
    scroll->OnTouch(Touchable::Scroll, mouse);
    EXPECT_FLOAT_EQ(content->position.y, scroll->wheelStep);

    std::swap(scroll->horizontal, scroll->vertical);
    content->anchorMin = {0, 0};
    content->anchorMax = {0, 1};
    content->pivot = {0, 0.5f};
    content->size = {1000, 0};
    content->position = {};
    scroll->OnTouch(Touchable::Scroll, mouse);
    EXPECT_FLOAT_EQ(content->position.x, -scroll->wheelStep);
}

TEST_F(ScrollViewTest, EndsItsDragEvenIfThePointerSendsNoEnd) {
    drag({0, -100}, {0, 0}, 5);
    TouchInput::current().pointer(0)->dragging = false;
    frames();
    EXPECT_FALSE(scroll->dragging());
}
