#include "FarmPlay.h"

#include <SDL.h>

#include "app/BackHandler.h"
#include "core/UserDataManager.h"
#include "engine/draw/Screen.h"
#include "engine/robot/Eye.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "engine/touch/PlatformEvents.h"
#include "farm/grid/IsoGrid.h"

void FarmPlay::Open() {
    instantiate(findTemplate("SEManager"));
    newObject("BackHandler")->add<BackHandler>();
    UserDataManager::SetLevel(1);
    UserDataManager::SetWarehouseLevel(1);
    if (!hasTemplate("FarmPlay")) loadTemplates(SOURCE_DIR "/tests/farm/play.yaml");
    instantiate(findTemplate("FarmPlay"));
    farm = FarmEvent::Instance;
    grid = farm->grid;
    move = farm->move;
    camera = grid->object.below<Camera>();
    Look({0, -60}, 850);
    Engine::run(0.2f);
}

Vec2 FarmPlay::OnScreen(Cell cell) const { return camera->toScreen(IsoGrid::ToWorld(cell)); }

static void send(unsigned kind, int id, Vec2 at) {
    SDL_Event event{};
    event.type = kind;
    event.tfinger.fingerId = 100 + id;
    Vec2 size = screenSize();
    event.tfinger.x = at.x / size.x;
    event.tfinger.y = 1 - at.y / size.y;
    PlatformEvents::add(event);
}
void FarmPlay::Finger(int id, Vec2 at, bool isDown) {
    if (isDown)
        send(isHeld[id] ? SDL_FINGERMOTION : SDL_FINGERDOWN, id, at);
    else if (isHeld[id])
        send(SDL_FINGERUP, id, at);
    fingers[id] = at;
    isHeld[id] = isDown;
    Engine::runFrame(1 / 60.f);
}
void FarmPlay::Lift(int id) { Finger(id, fingers[id], false); }
void FarmPlay::Tap(Vec2 at) {
    Finger(0, at, true);
    Lift(0);
    Engine::run(0.05f);
}
void FarmPlay::Drag(Vec2 from, Vec2 to, int frames) {
    Finger(0, from, true);
    for (int i = 1; i <= frames; ++i) Finger(0, from + (to - from) * (float(i) / float(frames)), true);
    Lift(0);
}
void FarmPlay::Click(const std::string& name) {
    Engine::run(0.05f);
    Handle<Object> button = findSeen(name);
    ASSERT_TRUE(button) << name;
    ASSERT_EQ(tapObstacle(*button), "");
    Tap(screenPlace(*button));
}
void FarmPlay::Carry(const std::string& name, Cell to) {
    Engine::run(0.4f);  // the camera moves until the panel covers nothing of the field
    Handle<Object> thing = findSeen(name);
    ASSERT_TRUE(thing) << name;
    Drag(screenPlace(*thing), OnScreen(to), 20);
}
