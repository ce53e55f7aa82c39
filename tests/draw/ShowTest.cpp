#include "Stage.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/FontFile.h"
#include "engine/draw/Image.h"
#include "engine/draw/Pictures.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/draw/Window.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Routine.h"

// The whole scene of show.yaml with the game's own pictures. Look at build/shots/show.png after a change.
class ShowTest : public Stage {
protected:
    static void SetUpTestSuite() {
        Stage::SetUpTestSuite();
        Pictures::open(CONTENT_DIR "/pictures");
        FontFile::openFolder(CONTENT_DIR "/fonts");
        openAnimations(SOURCE_DIR "/content/animations");
        openAnimations(SOURCE_DIR "/tests/draw/animations");
        loadAssets(SOURCE_DIR "/content/assets");
        loadTemplates(SOURCE_DIR "/tests/draw/show.yaml");
    }
};

TEST_F(ShowTest, AllAnimationsOfTheGameAreSound) { EXPECT_EQ(checkAnimations(), ""); }

namespace {
class Gardener : public Component {
public:
    Handle<SpriteAnimation> flower;
    Routine Touch();
};
Routine Gardener::Touch() {
    co_await flower->play("hop");
    flower->play("sway");
}
}  // namespace
COMPONENT(Gardener, Component)

TEST_F(ShowTest, AFlowerHopsAndSwaysOn) {
    auto gardener = newObject("gardener")->add<Gardener>();
    gardener->flower = gardener->object.add<SpriteAnimation>();
    gardener->flower->animations = findAnimations("flower");
    gardener->start(gardener->Touch());
    EXPECT_TRUE(gardener->flower->playing("hop"));
    Engine::run(0.7f);
    EXPECT_TRUE(gardener->flower->playing("sway"));
}

TEST_F(ShowTest, EverythingTogether) {
    camera->enable(false);
    auto show = instantiate(findTemplate("Show"));
    auto studio = show->find("Studio/Camera")->get<Camera>();
    studio->target = blankSprite({300, 300});
    show->find("Screen/Dialog/Mirror")->get<Image>()->sprite = studio->target;
    Window::paintsFrames = false;
    Engine::run(0.5f);
    Window::paintsFrames = true;
    shoot("show");
    EXPECT_EQ(at({200, 900}), "f9a");  // the ribbon over the dialog's edge
    EXPECT_EQ(at({100, 640}), "ffd");  // the well, where the list is cut off
    EXPECT_NE(at({535, 240}), "fff");  // what the studio's camera drew
}
