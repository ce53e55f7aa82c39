#pragma once

#include "engine/scene/Component.h"
#include "engine/touch/Pointer.h"

class Camera;
class DockManagers;
class FarmTouchableObject;

// A visited farm. The player can look around there and touch the dock and its ships, nothing else; on a
// recommended farm, not even these.
class FriendFarmLayer : public Component {
public:
    Handle<DockManagers> dockManagers;

    // Creates the layer for the visited farm that GameData holds; `camera` shows it from then on.
    static Handle<FriendFarmLayer> Create(const Handle<FriendFarmLayer>& from, Handle<Object> parent,
                                          Handle<Camera> camera);
    void SetUp(bool isEmptyFarm);

    void OnPointerDown(Pointer& pointer);
    void OnPointerClick(Pointer& pointer);
    void OnDrag(Pointer& pointer);

private:
    Handle<FarmTouchableObject> currentlyTouchedObject;
};
