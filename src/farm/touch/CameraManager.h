#pragma once

#include "engine/scene/Component.h"

class Camera;

// The two cameras of the main scene, for code that places something of the screen over something of the farm.
class CameraManager : public Component {
public:
    static Handle<CameraManager> instance;
    Handle<Camera> farmCamera, menuCamera;

    // Where a point of the screen, such as a finger's, lies on something that the menu camera shows.
    Vec2 PointOn(const Object& panel, Vec2 screen) const;

    void OnCreated() override;
};
