#include "farm/touch/CameraManager.h"

#include "engine/base/Fields.h"
#include "engine/draw/Camera.h"

COMPONENT(CameraManager, Component)
FIELDS(CameraManager, farmCamera, menuCamera)

Handle<CameraManager> CameraManager::instance;

void CameraManager::OnCreated() { instance = this; }

Vec2 CameraManager::PointOn(const Object& panel, Vec2 screen) const {
    return panel.toOwn(menuCamera->toWorld(screen));
}
