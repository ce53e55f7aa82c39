#pragma once

#include <gtest/gtest.h>

#include <string>

#include "engine/draw/Camera.h"
#include "engine/draw/Image.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "engine/touch/TouchInput.h"

// A hidden window with the world's (0, 0) in its middle, and fingers that press it through the platform's
// own events.
class TouchStage : public testing::Test {
protected:
    static void SetUpTestSuite();
    static void TearDownTestSuite();
    void SetUp() override;
    void TearDown() override;

    // An object that can be touched. `heard` collects what its Touchable hears: "down list, up list".
    Handle<Object> put(const std::string& name, Vec2 at, Vec2 size, Handle<Object> on = {});
    void listen(Handle<Object> object, std::initializer_list<Touchable::Kind> kinds);
    std::string heard;

    void finger(unsigned kind, int id, Vec2 world);
    void mouse(unsigned kind, Vec2 world);
    void tap(Vec2 world);
    void drag(Vec2 from, Vec2 to, int frames);  // the finger stays pressed at the end
    void frames(int count = 1);

    Handle<Camera> camera;
};
