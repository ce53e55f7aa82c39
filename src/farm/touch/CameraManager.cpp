#include "farm/touch/CameraManager.h"

#include "engine/base/Fields.h"

COMPONENT(CameraManager, Component)
FIELDS(CameraManager, farmCamera, menuCamera)

Handle<CameraManager> CameraManager::instance;

void CameraManager::OnCreated() { instance = this; }
