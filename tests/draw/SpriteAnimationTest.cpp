#include <filesystem>
#include <fstream>

#include "Stage.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/scene/Engine.h"

static const std::string& folder() {
    static const std::string own = testing::TempDir() + "animations/";
    return own;
}

class SpriteAnimationTest : public Stage {
protected:
    static void write(const std::string& name, const std::string& text) {
        std::filesystem::create_directories(folder());
        std::ofstream(folder() + name + ".yaml") << text;
    }
    static void SetUpTestSuite() {
        Stage::SetUpTestSuite();
        write("walker", R"(
parts:
  body: {sprite: white, scale: 0.625}        # 40 wide
  hand: {sprite: red, parent: body, at: [64, 0], order: 1}
  hat: {parent: body, at: [0, 64]}
skins:
  party: {hat: {sprite: blue}, late: {sprite: frame, at: [0, -100]}}
  glove: {hand: {sprite: blue}}
clips:
  slide:
    seconds: 1
    body: {x: [[0, 0], [1, 100, linear]]}
  turn:
    seconds: 1
    loop: true
    body: {turn: [[0, 0], [0.5, 90, hold], [1, 90]]}
    hand: {sprite: [[0, red], [0.5, none]]}
)");
        write("others", R"(
sets:
  blue_walker: {extends: walker, parts: {hand: {sprite: blue}}}
  broken: {extends: walker, parts: {hand: {parent: leg}}}
)");
        openAnimations(folder());
    }
    Handle<SpriteAnimation> put(const std::string& set) {
        auto player = Stage::put<SpriteAnimation>({}, {});
        player->animations = findAnimations(set);
        return player;
    }
};

TEST_F(SpriteAnimationTest, PartsFollowTheirParents) {
    auto player = put("walker");
    shoot("parts");
    EXPECT_EQ(at({360, 640}), "fff");
    EXPECT_EQ(at({400, 640}), "f00");
    player->play("turn");
    Engine::runFrame(0);
    Engine::runFrame(0.75f);
    shoot("parts turned");
    EXPECT_EQ(at({360, 680}), "000");  // the track's key `none` is reached
    EXPECT_EQ(at({400, 640}), "000");
    Engine::runFrame(0.5f);  // and begins again
    shoot();
    EXPECT_EQ(at({400, 640}), "f00");
    EXPECT_TRUE(player->playing("turn"));
}

TEST_F(SpriteAnimationTest, SkinsChangeAndAddParts) {
    auto player = put("walker");
    player->skin = "party";
    shoot("skins");
    EXPECT_EQ(at({366, 680}), "00f");
    EXPECT_EQ(at({360, 540}), "ff0");
    EXPECT_EQ(at({400, 640}), "f00");
    player->skin = "party glove";
    shoot();
    EXPECT_EQ(at({366, 680}), "00f");
    EXPECT_EQ(at({400, 640}), "00f");
    player->skin = "unknown";
    shoot();
    EXPECT_EQ(at({360, 540}), "000");
    player->animations = findAnimations("blue_walker");
    shoot();
    EXPECT_EQ(at({405, 640}), "00f");
}

TEST_F(SpriteAnimationTest, AClipEndsWhenItHasPlayedAndBeginsWhenShown) {
    auto player = put("walker");
    int ended = 0;
    player->onEnd.add({player, [&ended] { ++ended; }});
    player->object.hide();
    Wait wait = player->play("slide");
    Engine::run(2);
    EXPECT_TRUE(player->playing());
    player->object.show();
    Engine::runFrame(0);
    Engine::runFrame(0.5f);
    shoot();
    EXPECT_EQ(at({395, 640}), "fff");
    EXPECT_FALSE(wait.over());
    Engine::runFrame(0.6f);
    EXPECT_TRUE(wait.over());
    EXPECT_EQ(ended, 1);
    shoot();
    EXPECT_EQ(at({460, 640}), "fff");  // stays as it ended

    wait = player->play("slide", 0);
    Engine::run(5);
    EXPECT_FALSE(wait.over());
    player->play("turn");
    EXPECT_TRUE(wait.over());
    EXPECT_TRUE(player->play("nothing").over());
    Engine::runFrame(0);
    EXPECT_EQ(ended, 2);
}

TEST_F(SpriteAnimationTest, MistakesAreFoundWithTheirPlace) {
    EXPECT_NE(checkAnimations().find(folder() + "others.yaml:4: there is no part leg\n"), std::string::npos);
}
