#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/base/Frame.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/draw/Window.h"
#include "engine/robot/Robot.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "engine/touch/Button.h"
#include "engine/touch/TextField.h"

// A shop with a button that opens a window over it.
class RobotTest : public testing::Test {
protected:
    static void SetUpTestSuite() { Window::open("test", 180, 320, true); }
    static void TearDownTestSuite() { Window::close(); }
    void SetUp() override {
        newObject("camera")->add<Camera>();
        auto shop = put("Shop", {}, {600, 1000});
        auto buy = put("Buy", {0, -300}, {200, 80}, shop);
        window = put("Window", {0, -300}, {400, 400});
        window->hide();
        window->name = "Window(Clone)";
        buy->add<Button>()->onClick.add({buy, [this] { window->show(); }});
        auto label = newObject("Label", buy);
        label->add<Text>()->text = "<color=#ff0000ff>3</color> coins";
    }
    void TearDown() override { Engine::endScene(); }

    Handle<Object> put(const std::string& name, Vec2 at, Vec2 size, Handle<Object> on = {}) {
        auto made = newObject(name, on);
        made->position = at;
        made->size = size;
        made->add<Image>()->sprite = blankSprite({4, 4});
        return made;
    }
    std::string play(const std::string& script) {
        std::string file = testing::TempDir() + "script.txt";
        std::ofstream(file) << script;
        auto robot = Robot::play(file);
        for (int i = 0; i < 5000 && !robot->over(); ++i) Engine::runFrame(1 / 60.f);
        EXPECT_TRUE(robot->over());
        std::string failure = robot->failure();
        destroyNow(robot->object);
        return failure;
    }
    Handle<Object> window;
};

TEST_F(RobotTest, PlaysAsAPersonWould) {
    EXPECT_EQ(play(R"(
# buys something
expect Shop/Buy 3 coins
tap Shop/Label
wait Window 1
sleep 0.1
key back
)"),
              "");
    EXPECT_TRUE(window->shown());
}

TEST_F(RobotTest, ReportsTheLineAndReasonOfAFailure) {
    window->show();
    std::string covered = play("sleep 0.1\ntap Buy\ngone Window\n");
    EXPECT_NE(covered.find("script.txt:2: tap Buy: Window(Clone) would get it"), covered.npos) << covered;
    EXPECT_TRUE(std::filesystem::exists(covered.substr(covered.rfind(": ") + 2)));
    window->hide();
    for (auto [script, reason] : {std::pair{"wait Door 0.5", "Door isn't there"},
                                  {"gone Shop 0.5", "Shop is still there"},
                                  {"expect Buy 4 coins", "it shows \"3 coins\""},
                                  {"type a", "no text field has the focus"},
                                  {"key sesame", "there is no key sesame"},
                                  {"hold Buy", "it needs the seconds"}}) {
        std::string failure = play(script);
        EXPECT_NE(failure.find(reason), failure.npos) << failure;
    }
    for (const char* faulty : {"fly", "end", "repeat 2", "repeat 2\nrepeat 2\nend\nend"})
        EXPECT_THROW(play(faulty), Error);
    std::int64_t start = deviceTime();
    EXPECT_EQ(play("pass 1 hour\nrepeat 3\n  pass 1 day\nend\npass 1 hour\n"), "");
    EXPECT_NEAR(double(deviceTime() - start), 74 * 3600000, 1000);
}

TEST_F(RobotTest, LetsDaysPassAtOnce) {
    std::int64_t start = deviceTime();
    int frames = frame.count;
    EXPECT_EQ(play("pass 2 days\npass 1 hour\npass 1.5 minutes\n"), "");
    EXPECT_NEAR(double(deviceTime() - start), (49 * 60 + 1.5) * 60000, 1000);
    EXPECT_LT(frame.count - frames, 60);
    EXPECT_EQ(play("date 2026-12-04T03:00:00Z"), "");
    EXPECT_EQ(deviceTime() / 10000, 1796353200000 / 10000);
    EXPECT_NE(play("pass 2 moons").find("moons is no unit of time"), std::string::npos);
}

TEST_F(RobotTest, DragsAndWrites) {
    auto field = put("Field", {0, 300}, {300, 80})->add<TextField>();
    auto ball = put("Ball", {0, 0}, {50, 50});
    ball->add<Touchable>()->drag.add({ball, [ball](Pointer& finger) { ball->position += finger.delta; }});
    EXPECT_EQ(
        play("tap Field\ntype 畑 and a long text that needs more than one event\ndrag Ball 460,640 0.2\n"),
        "");
    EXPECT_EQ(field->value, "畑 and a long text that needs more than one event");
    EXPECT_NEAR(ball->position.x, 100, 20);  // without the step that made it a drag
}
