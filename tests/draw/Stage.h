#pragma once

#include <gtest/gtest.h>

#include "engine/draw/Camera.h"
#include "engine/draw/Page.h"
#include "engine/scene/Templates.h"

// A hidden window with small pictures of its own and one camera, for tests that look at pixels.
class Stage : public testing::Test {
protected:
    static const std::string pictures;  // the folder with a page of three pictures
    static void SetUpTestSuite();
    static void TearDownTestSuite();
    void SetUp() override;
    void TearDown() override;

    Handle<Object> put(const std::string& name, Vec2 at, Vec2 size, Handle<Object> on = {});
    template <class T>
    Handle<T> put(Vec2 at, Vec2 size, Handle<Object> on = {}) {
        return put("test", at, size, on)->template add<T>();
    }
    void shoot(const std::string& name = "test");  // draws, and keeps the picture as build/shots/NAME.png
    std::string at(Vec2 screen) const;             // the colour there in the last shot: three hex digits

    Handle<Camera> camera;
    Pixels shot;
};
