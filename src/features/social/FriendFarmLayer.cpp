#include "features/social/FriendFarmLayer.h"

#include <utility>

#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/SocialEntity.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "farm/grid/GridController.h"
#include "farm/grid/IsoGrid.h"
#include "farm/grid/VisitedFarmRecords.h"
#include "farm/touch/FarmCameraController.h"
#include "farm/touch/FarmTouchableObject.h"
#include "farm/touch/PointerDataController.h"
#include "features/dock/DockManagers.h"

COMPONENT(FriendFarmLayer, Component)
FIELDS(FriendFarmLayer, dockManagers)
HANDLERS(FriendFarmLayer, OnPointerDown, OnPointerClick, OnDrag)

Handle<FriendFarmLayer> FriendFarmLayer::Create(const Handle<FriendFarmLayer>& from, Handle<Object> parent,
                                                Handle<Camera> camera) {
    return instantiate(from, parent, [camera](Object& made) {
        made.get<GridController>()->SetRecords(make<VisitedFarmRecords>());
        made.get<FarmCameraController>()->farmCamera = camera;
    });
}

void FriendFarmLayer::SetUp(bool isEmptyFarm) {
    const Ref<DockData>& dock = GameData::INSTANCE->social->otherUserFarm->dockData;
    if (!isEmptyFarm && dock) dockManagers->Init(dock, UserDataManager::GetDockUnlocked());
}

// ---- Touches
void FriendFarmLayer::OnPointerDown(Pointer& pointer) {
    if (!object.get<PointerDataController>()->IsFirstSingleTouch(pointer)) return;
    Vec2 world = object.get<FarmCameraController>()->ScreenToWorldPosition(pointer.position);
    const GridController& grid = *object.get<GridController>();
    bool isDeco = grid.GetDecoFromGrid(IsoGrid::ToCell(world)) || grid.GetDecosAt(world).size();
    currentlyTouchedObject = isDeco ? nullptr : FarmTouchableObject::At(world);
}
void FriendFarmLayer::OnPointerClick(Pointer&) {
    if (auto touched = std::exchange(currentlyTouchedObject, nullptr))
        touched->OnTouchAndCheckChangeFarmModeToUi();
}
void FriendFarmLayer::OnDrag(Pointer& pointer) {
    if (pointer.id > 0) return;
    currentlyTouchedObject = nullptr;
    object.get<FarmCameraController>()->SetCameraMoveEnable(true);
}
