#pragma once

#include "engine/scene/Component.h"

class Camera;
class IconCard;

// Keeps a part of the screen over something on the farm, which another camera shows. One with an IconCard
// doesn't leave the screen for it.
class UiFarmObjectFollower : public Component {
public:
    Vec2 offset;  // on the farm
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
