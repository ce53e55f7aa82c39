#include "FarmPlay.h"
#include "engine/draw/Screen.h"
#include "engine/robot/Hand.h"
#include "engine/scene/Engine.h"
#include "farm/grid/IsoGrid.h"
#include "farm/touch/FarmCameraController.h"

class CameraTest : public FarmPlay {
protected:
    void SetUp() override {
        FarmPlay::SetUp();
        Open();
    }
    Vec2 At() const { return camera->object.world(); }
};

TEST_F(CameraTest, TheFarmFollowsTheFingerAndGlidesOn) {
    Vec2 land = camera->toWorld({360, 1000});
    Finger(0, {360, 1000}, true);
    for (int i = 1; i <= 10; ++i) Finger(0, {360, 1000 - 15.f * float(i)}, true);
    Vec2 finger = camera->toScreen(land);
    EXPECT_NEAR(finger.y, 865, 0.1f);  // the finger is at 850; its first step only began the drag
    Vec2 released = At();
    Lift(0);
    Engine::run(0.5f);
    float glide = At().y - released.y;
    EXPECT_GT(glide, 60);
    EXPECT_LT(glide, 400);
    Engine::run(1);
    Vec2 end = At();
    Engine::run(0.5f);
    EXPECT_EQ(At(), end);
}

TEST_F(CameraTest, AfterARestItDoesNotGlide) {
    Finger(0, {360, 1000}, true);
    for (int i = 1; i <= 10; ++i) Finger(0, {360, 1000 - 15.f * float(i)}, true);
    Engine::run(0.5f);
    Vec2 rests = At();
    Lift(0);
    Engine::run(0.5f);
    EXPECT_EQ(At(), rests);
}

TEST_F(CameraTest, AtTheEdgeOfTheFarmTheViewDoesntRunOffSideways) {
    Look(IsoGrid::CornerOf({0, 50}), 640);
    Vec2 edge = At();
    Finger(0, {360, 1000}, true);
    for (int i = 1; i <= 10; ++i) Finger(0, {360 + 15.f * float(i), 1000 - 30.f * float(i)}, true);
    EXPECT_LT((At() - edge).length(), 5);
}

TEST_F(CameraTest, AFingerStopsTheGlide) {
    Drag({360, 1000}, {360, 700});
    Finger(0, {100, 100}, true);
    Vec2 stopped = At();
    Engine::run(0.3f);
    EXPECT_EQ(At(), stopped);
}

TEST_F(CameraTest, TwoFingersZoomBetweenTheClosestAndTheFarthestView) {
    auto pinch = [this](float from, float to) {
        Finger(0, {360 - from, 640}, true);
        Finger(1, {360 + from, 640}, true);
        for (int i = 0; i <= 10; ++i) {
            float apart = from + (to - from) * float(i) / 10;
            Finger(0, {360 - apart, 640}, true);
            Finger(1, {360 + apart, 640}, true);
        }
        Lift(1);
        Lift(0);
        Engine::run(0.1f);
    };
    float before = camera->halfHeight;
    pinch(200, 100);
    EXPECT_GT(camera->halfHeight, before * 1.1f);
    for (int i = 0; i < 20; ++i) pinch(300, 20);
    EXPECT_EQ(camera->halfHeight, 3750);
    for (int i = 0; i < 20; ++i) pinch(20, 300);
    EXPECT_EQ(camera->halfHeight, screenSize().y / 2);
}

TEST_F(CameraTest, TheWheelZooms) {
    Hand::moveMouse({360, 800});
    Engine::run(0.05f);
    float before = camera->halfHeight;
    Hand::turnWheel(-1);
    Engine::run(0.05f);
    EXPECT_GT(camera->halfHeight, before);
}

TEST_F(CameraTest, TheFingerThatStaysAfterAPinchDoesNotPanAtOnce) {
    Finger(0, {200, 900}, true);
    Finger(1, {500, 900}, true);
    Finger(1, {520, 900}, true);
    Lift(1);
    Vec2 before = At();
    Finger(0, {200, 880}, true);
    EXPECT_EQ(At(), before);
    Engine::run(0.1f);
    Finger(0, {200, 860}, true);
    EXPECT_NE(At(), before);
    Lift(0);
}

TEST_F(CameraTest, ItsMiddleStaysNearTheLand) {
    farm->camera->FarmCameraScaling(-5000);
    for (Vec2 to : {Vec2{700, 1200}, Vec2{20, 1200}, Vec2{20, 20}, Vec2{700, 20}})
        for (int i = 0; i < 6; ++i) {
            Drag({360, 640}, to);
            Cell middle = IsoGrid::ToCell(At());
            EXPECT_TRUE(middle.x >= 0 && middle.x < 90 && middle.y >= 0 && middle.y <= IsoGrid::NUM_Y)
                << "the middle is at " << middle.x << ", " << middle.y << "; the sea begins at x = 80";
        }
}

TEST_F(CameraTest, ItScrollsWhileAThingIsDraggedNearAnEdge) {
    struct {
        float height, speed;  // part of the screen's height; units a second
    } cases[] = {{0.05f, -400}, {0.075f, -200}, {0.1f, 0}, {0.5f, 0}, {0.95f, 400}};
    for (auto [height, speed] : cases) {
        Vec2 before = At();
        for (int i = 0; i < 30; ++i) {
            farm->camera->MoveCameraScrollArea({360, screenSize().y * height});
            Engine::runFrame(1 / 60.f);
        }
        EXPECT_NEAR(At().y - before.y, speed / 2, 1) << "with the finger at " << height;
    }
}

TEST_F(CameraTest, ItGoesToACell) {
    bool arrived = false;
    farm->camera->CameraMoveStart({60, 50}, {farm, [&] { arrived = true; }});
    Engine::run(0.5f);
    EXPECT_FALSE(arrived);
    Engine::run(0.6f);
    EXPECT_TRUE(arrived);
    EXPECT_EQ(At(), IsoGrid::ToWorld({60, 50}));
    farm->camera->SetCameraPosition({40, 50});
    EXPECT_EQ(At(), IsoGrid::ToWorld({40, 50}));
}
