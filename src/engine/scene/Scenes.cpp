#include "engine/scene/Scenes.h"

#include "engine/scene/Copy.h"
#include "engine/scene/SceneChange.h"
#include "engine/scene/Templates.h"

static std::string current, next;
static Ref<SceneLoad> loading;

Ref<SceneLoad> loadScene(const std::string& name, bool hold) {
    if (!hasTemplate(name)) throw Error("there is no scene " + name);
    next = name;
    loading = make<SceneLoad>();
    loading->hold = hold;
    return loading;
}
std::string sceneName() { return current; }
void keepAcrossScenes(Object& object) { Engine::in(object).kept = true; }

static void rescueKept(Object& from) {
    for (Object* child : std::vector(Engine::in(from).children))
        if (!Engine::in(*child).kept)
            rescueKept(*child);
        else if (&from != &Engine::root())
            child->setParent(nullptr, true);
}

static void takeOver() {
    Ref<SceneLoad> load = std::exchange(loading, nullptr);
    current = next;
    rescueKept(Engine::root());
    for (Object* old : std::vector(Engine::in(Engine::root()).children))
        if (!Engine::in(*old).kept) Engine::end(*old);
    load->progress = 1;
    Copy copy(*findTemplate(current), ObjectInside::Raw);
    copy.setValues();
    Object& scene = copy.made;
    Engine::link(scene, &Engine::root());
    scene.anchorMin = {0, 0};
    scene.anchorMax = {1, 1};
    scene.size = {};  // it fills the screen
    Engine::finish(scene);
}

void SceneChange::step() {
    if (!loading) return;
    try {
        findTemplate(next);
    } catch (...) {
        loading = nullptr;
        return Engine::logCaught("loading the scene " + next);
    }
    loading->progress = 0.9f;
    if (!loading->hold) takeOver();
}
