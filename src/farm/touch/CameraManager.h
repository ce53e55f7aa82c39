#pragma once

#include "engine/scene/Component.h"

class Camera;

// The two cameras of the main scene, for whoever places something of the screen over something of the farm.
class CameraManager : public Component {
public:
    static Handle<CameraManager> instance;
    Handle<Camera> farmCamera, menuCamera;

    void OnCreated() override;
};
