#pragma once

#include "engine/scene/Component.h"

class Camera;
class IconCard;

// Keeps an element of the screen over an object of the farm, which another camera shows. An element with an
// IconCard stays on the screen even if the object leaves it.
class UiFarmObjectFollower : public Component {
public:
    Vec2 offset;  // in the farm's world coordinates
    Handle<Object> parentRect;

    void SetCameras(Handle<Camera> farm, Handle<Camera> menu) {
        farmCamera = farm;
        menuCamera = menu;
    }
    void SetFollowObject(Handle<Object> followed) { followTrans = followed; }

    void OnStarted() override;
    void OnLateUpdate() override;

private:
    Handle<Camera> farmCamera, menuCamera;
    Handle<Object> followTrans;
    Handle<IconCard> card;
};
