#include <SDL.h>

#include "TouchStage.h"
#include "engine/draw/Canvas.h"
#include "engine/touch/Button.h"
#include "engine/touch/Collider.h"
#include "engine/touch/PlatformEvents.h"

using TouchInputTest = TouchStage;
using enum Touchable::Kind;

TEST_F(TouchInputTest, ATapGoesToTheNearestThatTakesIt) {
    auto panel = put("panel", {}, {400, 400});
    auto icon = put("icon", {}, {100, 100}, panel);
    listen(panel, {Enter, Exit, Down, Up, Click});
    listen(icon, {Enter, Exit, Click});
    frames();
    tap({});
    // The panel takes the press, so the icon isn't clicked when it is released.
    EXPECT_EQ(heard, "enter icon, enter panel, down panel, up panel, exit icon, exit panel");
    heard.clear();
    tap({150, 0});
    EXPECT_EQ(heard, "enter panel, down panel, up panel, click panel, exit panel");
}

TEST_F(TouchInputTest, ATapWithinOneFrameIsAWholeClick) {
    listen(put("button", {}, {100, 100}), {Down, Up, Click});
    frames();
    finger(SDL_FINGERDOWN, 0, {});
    finger(SDL_FINGERUP, 0, {});
    frames();
    EXPECT_EQ(heard, "down button, up button, click button");
    EXPECT_FALSE(TouchInput::current().pointer(0));
}

// A slow frame piles up events. None may be lost, and none may hit what only lies under the last of them.
TEST_F(TouchInputTest, TapsWithinOneFrameHitTheirOwnTargets) {
    listen(put("left", {-100, 0}, {100, 100}), {Down, Click});
    listen(put("right", {100, 0}, {100, 100}), {Down, Click});
    frames();
    for (float x : {-100.f, 100.f}) {
        mouse(SDL_MOUSEMOTION, {x, 0});
        mouse(SDL_MOUSEBUTTONDOWN, {x, 0});
        mouse(SDL_MOUSEBUTTONUP, {x, 0});
    }
    frames(5);
    EXPECT_EQ(heard, "down left, click left, down right, click right");
    heard.clear();
    finger(SDL_FINGERDOWN, 0, {-100, 0});
    finger(SDL_FINGERUP, 0, {-100, 0});
    finger(SDL_FINGERDOWN, 1, {100, 0});  // another finger, but the only one on the screen
    finger(SDL_FINGERUP, 1, {100, 0});
    frames(5);
    EXPECT_EQ(heard, "down left, click left, down right, click right");
}

TEST_F(TouchInputTest, ADragOfTheListReleasesThePressedButton) {
    auto list = put("list", {}, {400, 400});
    auto button = put("button", {}, {100, 100}, list);
    listen(list, {StartDrag, BeginDrag, Drag, EndDrag});
    listen(button, {Down, Up, Click});
    listen(put("basket", {0, 300}, {100, 100}), {Drop});
    frames();
    drag({}, {0, 9}, 3);
    EXPECT_EQ(heard, "down button, start list");  // not far enough for a drag
    heard.clear();
    finger(SDL_FINGERMOTION, 0, {0, 300});
    frames();
    finger(SDL_FINGERUP, 0, {0, 300});
    frames();
    EXPECT_EQ(heard, "begin list, up button, drag list, drop basket, enddrag list");
}

TEST_F(TouchInputTest, ADraggedObjectIsNotClicked) {
    listen(put("farm", {}, {700, 1200}), {Down, Up, Click, Drag});
    frames();
    drag({}, {100, 0}, 2);
    finger(SDL_FINGERUP, 0, {100, 0});
    frames();
    EXPECT_EQ(heard, "down farm, drag farm, drag farm, up farm");
}

TEST_F(TouchInputTest, ATapRightBesideASmallButtonClicksIt) {
    put("paper", {}, {600, 600});
    auto row = put("row", {0, 200}, {600, 100});
    listen(row, {Click});
    auto button = [this](const char* name, Vec2 at, Vec2 size, Handle<Object> on = {}) {
        auto made = put(name, at, size, on);
        made->add<Button>();
        listen(made, {Click});
    };
    button("left", {-30, 0}, {40, 40});
    button("right", {30, 0}, {40, 40});
    button("large", {0, -200}, {100, 100});
    button("heart", {}, {40, 40}, row);
    button("edge", {0, 270}, {100, 36});
    frames();
    struct Case {
        Vec2 at;
        std::string expected;
    };
    for (auto& [at, expected] : std::vector<Case>{
             {{-4, 5}, "click left"},
             {{4, 5}, "click right"},
             {{30, 34}, "click right"},
             {{30, 40}, ""},
             {{0, -145}, ""},  // a large button isn't hit by taps beside it
             {{30, 200}, "click heart"},
             {{60, 200}, "click row"},
             {{0, 245}, "click row"},  // on the row itself
             {{0, 300}, "click edge"},
         }) {
        tap(at);
        EXPECT_EQ(heard, expected) << at.x << ", " << at.y;
        heard.clear();
    }
}

// The upper end of the list is at a height of 0. Above it are a bar and a tab.
TEST_F(TouchInputTest, ContentThatAListClipsTakesNoTaps) {
    auto list = put("list", {0, -200}, {600, 400});
    list->add<Canvas>()->clip = true;
    auto goods = put("goods", {}, {200, 280}, list), bar = put("bar", {0, 50}, {600, 100});
    auto tab = put("tab", {0, -20}, {130, 60}, bar);
    for (auto& each : {goods, tab}) {
        each->add<Button>();
        listen(each, {Click});
    }
    for (float hidden : {60.f, 160.f, 260.f}) {
        goods->position.y = 60 + hidden;
        frames();
        tap({0, 4});   // the tab, over the goods' hidden part
        tap({85, 4});  // the bar
        tap({0, -4});
        EXPECT_EQ(heard, "click tab, click goods") << "with " << hidden << " units of the goods hidden";
        heard.clear();
    }
}

// The camera of the farm looks elsewhere, so that the bubble has the world position of the bar.
TEST_F(TouchInputTest, AButtonOfAnotherCameraLiesBesideTheBar) {
    auto farm = newObject("farm");
    farm->layer = Layer::FarmLayer;
    camera->layers = Set<Layer>();
    camera->layers.add(Layer::FarmLayer);
    camera->object.position = {-60, 0};
    auto screen = newObject("screen camera")->add<Camera>();
    screen->order = 1;
    screen->layers = Set<Layer>();
    screen->layers.add(Layer::Default);
    auto bubble = put("bubble", {15, 0}, {40, 40}, farm);
    bubble->add<Button>();
    listen(bubble, {Click});
    listen(put("bar", {}, {100, 100}), {Click});
    frames();
    tap({45, 0});
    tap({65, 0});
    EXPECT_EQ(heard, "click bar, click bubble");
}

TEST_F(TouchInputTest, ATapThatSlipsJustOffItsButtonStillClicksIt) {
    listen(put("button", {}, {100, 100}), {Click});
    frames();
    for (float slipped : {15.f, 25.f}) {
        drag({45, 0}, {45 + slipped, 0}, 3);
        finger(SDL_FINGERUP, 0, {45 + slipped, 0});
        frames();
        EXPECT_EQ(heard, slipped < 20 ? "click button" : "");
        heard.clear();
    }
}

TEST_F(TouchInputTest, EveryFingerHasItsPointer) {
    listen(put("farm", {}, {700, 1200}), {Down, Up});
    frames();
    finger(SDL_FINGERDOWN, 0, {});
    finger(SDL_FINGERDOWN, 1, {50, 0});
    frames();
    EXPECT_EQ(touchCount(), 2);
    Ref<Pointer> second = TouchInput::current().pointer(1);
    finger(SDL_FINGERMOTION, 1, {90, 0});
    frames();
    EXPECT_NEAR(second->delta.x, 40, 0.01f);  // a pointer that was kept is updated
    finger(SDL_FINGERUP, 0, {});
    frames(2);
    EXPECT_EQ(touchCount(), 1);
    EXPECT_FALSE(TouchInput::current().pointer(0));
    EXPECT_TRUE(TouchInput::current().pointer(1));
}

TEST_F(TouchInputTest, QuickPressesOfTheMouseAreCounted) {
    auto button = put("button", {}, {100, 100});
    listen(button, {Click});
    std::string clicks;
    button->get<Touchable>()->click.add(
        {button, [&](Pointer& pointer) { clicks += std::to_string(pointer.clicks); }});
    mouse(SDL_MOUSEMOTION, {});
    frames();
    for (int wait : {5, 30, 5}) {
        mouse(SDL_MOUSEBUTTONDOWN, {});
        frames();
        EXPECT_EQ(touchCount(), 1);
        mouse(SDL_MOUSEBUTTONUP, {});
        frames(wait);
    }
    EXPECT_EQ(clicks, "121");
}

// The farm is touched where nothing of the screen lies on top.
TEST_F(TouchInputTest, ACollidersSurfaceLiesBelowAllDrawings) {
    auto farm = newObject("farm");
    farm->size = {700, 1200};
    auto collider = farm->add<Collider>();
    listen(farm, {Click});
    listen(put("button", {}, {100, 100}), {Click});
    frames();
    tap({});
    tap({200, 0});
    EXPECT_EQ(heard, "click button, click farm");
    collider->enable(false);
    tap({200, 0});
    EXPECT_EQ(heard, "click button, click farm");
}

namespace {

struct StoryInput : TouchInput {
    bool Allows(const Object& target, Touchable::Kind) override { return target.tag == "allowed"; }
};

}  // namespace
COMPONENT(StoryInput, TouchInput)

TEST_F(TouchInputTest, AnotherInputCanRefuseTouches) {
    auto refused = put("refused", {}, {100, 100}), allowed = put("allowed", {200, 0}, {100, 100});
    for (auto& each : {refused, allowed}) listen(each, {Down, Up, Click, BeginDrag, Drag, EndDrag});
    allowed->tag = "allowed";
    auto story = newObject("story input");
    story->add<StoryInput>();
    frames();
    tap({});
    EXPECT_EQ(heard, "");
    tap({200, 0});
    EXPECT_EQ(heard, "down allowed, up allowed, click allowed");
    heard.clear();
    drag({}, {40, 0}, 1);
    finger(SDL_FINGERUP, 0, {40, 0});
    frames();
    EXPECT_EQ(heard, "begin refused, drag refused");  // but not the end of the drag
    heard.clear();
    finger(SDL_FINGERDOWN, 0, {200, 0});
    frames();
    allowed->tag = "";
    finger(SDL_FINGERUP, 0, {200, 0});
    frames();
    EXPECT_EQ(heard, "down allowed, up allowed");  // a press that was heard also ends
    destroyNow(story);
    heard.clear();
    tap({});
    EXPECT_EQ(heard, "down refused, up refused, click refused");
}

// The platform doesn't report the end of a touch that the window has lost.
TEST_F(TouchInputTest, PressesAndDragsEndWhenTheWindowLosesItsTouches) {
    struct {
        Uint32 type;
        Uint8 of;
    } losses[] = {{SDL_WINDOWEVENT, SDL_WINDOWEVENT_FOCUS_LOST},
                  {SDL_WINDOWEVENT, SDL_WINDOWEVENT_SIZE_CHANGED},
                  {SDL_APP_WILLENTERBACKGROUND, 0}};
    auto tell = [this](Uint32 type, Uint8 of) {
        SDL_Event event{};
        event.type = type;
        event.window.event = of;
        PlatformEvents::add(event);
        frames();
    };
    listen(put("button", {-200, 0}, {100, 100}), {Down, Up, Click});
    listen(put("farm", {100, 0}, {400, 400}), {Up, Click, Drag, EndDrag, Drop});
    frames();
    for (auto [type, of] : losses) {
        drag({}, {40, 0}, 1);
        finger(SDL_FINGERDOWN, 1, {-200, 0});
        frames();
        heard.clear();
        tell(type, of);
        EXPECT_EQ(heard, "up button, up farm, enddrag farm");
        EXPECT_EQ(touchCount(), 0);
        EXPECT_FALSE(TouchInput::current().pointer(0));
        finger(SDL_FINGERUP, 0, {40, 0});  // the platform may report it later, or never
        tell(SDL_WINDOWEVENT, SDL_WINDOWEVENT_FOCUS_GAINED);
        heard.clear();
        tap({-200, 0});
        EXPECT_EQ(heard, "down button, up button, click button");

        mouse(SDL_MOUSEMOTION, {});
        mouse(SDL_MOUSEBUTTONDOWN, {});
        frames();
        heard.clear();
        tell(type, of);
        EXPECT_EQ(heard, "up farm");
        tell(SDL_WINDOWEVENT, SDL_WINDOWEVENT_FOCUS_GAINED);
        mouse(SDL_MOUSEMOTION, {80, 0});
        mouse(SDL_MOUSEBUTTONUP, {80, 0});
        frames(2);
        EXPECT_EQ(heard, "up farm");
        EXPECT_EQ(touchCount(), 0);
    }
}

TEST_F(TouchInputTest, AThrowingListenerLeavesTheOthersAlone) {
    auto button = put("button", {}, {100, 100});
    auto first = button->add<Touchable>();
    first->click.add({button, [](Pointer&) { throw Error("on purpose"); }});
    listen(button, {Click});
    frames();
    tap({});
    EXPECT_EQ(heard, "click button");
}
