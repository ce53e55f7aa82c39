#include "engine/robot/Eye.h"

#include <cmath>
#include <cstdlib>
#include <string_view>
#include <vector>

#include "engine/draw/Camera.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/DrawnScene.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Text.h"
#include "engine/scene/Engine.h"
#include "engine/touch/TouchInput.h"

static std::string_view plainName(const Object& object) {
    std::string_view name = object.name;
    constexpr std::string_view copied = "(Clone)";
    if (name.ends_with(copied)) name.remove_suffix(copied.size());
    return name;
}

static bool fits(const Object& object, std::string_view path) {
    auto slash = path.rfind('/');
    std::string_view last = slash == path.npos ? path : path.substr(slash + 1);
    if (plainName(object) != last && object.name != last) return false;
    if (slash == path.npos) return true;
    for (auto above = object.parent(); above; above = above->parent())
        if (fits(*above, path.substr(0, slash))) return true;
    return false;
}

// A disabled canvas hides all that is on it.
static bool isOff(const Object& object) {
    auto canvas = object.get<Canvas>();
    return canvas && !canvas->enabled();
}
static bool isShown(const Object& object) {
    if (!object.active() || isOff(object)) return false;
    for (auto above = object.parent(); above; above = above->parent())
        if (isOff(*above)) return false;
    return true;
}

static std::vector<Object*> findAll(const std::string& path) {
    std::vector<Object*> found;
    for (Object* each : Engine::walk(Engine::root()))
        if (!Engine::in(*each).doomed && fits(*each, path) && isShown(*each)) found.push_back(each);
    return found;
}

static bool seen(const Object& object) {
    Handle<Camera> camera = DrawnScene::current().cameraOf(object);
    if (!camera || !Rect{{}, screenSize()}.has(camera->toScreen(object.center()))) return false;
    auto drawings = object.all<Drawing>();
    for (auto& each : drawings)
        if (each->object.active() && each->seen()) return true;
    return drawings.size() == 0;
}

Handle<Object> findSeen(const std::string& path) {
    std::size_t sign = path.rfind('#');
    int wanted = sign == path.npos ? 0 : std::atoi(path.c_str() + sign + 1), number = 0;
    Handle<Object> found;
    for (Object* each : findAll(path.substr(0, sign))) {
        if (!seen(*each)) continue;
        found = each;
        if (++number == wanted) return found;
    }
    return wanted ? nullptr : found;
}

bool existsActive(const std::string& path) { return !findAll(path).empty(); }

static std::string withoutTags(const std::string& text) {
    std::string shown;
    for (std::size_t at = 0; at < text.size(); ++at) {
        std::size_t end = text[at] == '<' ? text.find('>', at) : text.npos;
        if (end == text.npos) {
            shown += text[at];
            continue;
        }
        if (text.compare(at, 3, "<br") == 0) shown += ' ';
        at = end;
    }
    return shown;
}

std::string shownText(const Object& object) {
    std::string all;
    for (auto& each : object.all<Text>()) {
        if (!each->object.active() || !each->enabled() || each->text.empty()) continue;
        if (!all.empty()) all += ' ';
        all += each->plain ? each->text : withoutTags(each->text);
    }
    return all;
}

static bool isCut(const Text& text) {
    constexpr float TOLERANCE = 4;
    Vec2 room = text.object.rect().size, needed = text.preferredSize();
    return text.wrap ? needed.y > room.y + TOLERANCE : needed.x > room.x + TOLERANCE;
}
std::string cutText(const Object& object) {
    for (auto& text : object.all<Text>())
        if (text->object.active() && !text->text.empty() && isCut(*text)) return text->text;
    return "";
}

Vec2 screenPlace(const Object& object) {
    Handle<Camera> camera = DrawnScene::current().cameraOf(object);
    return camera ? camera->toScreen(object.center()) : object.center();
}

std::string tapObstacle(const Object& object) {
    Handle<Object> hit = touchedAt(screenPlace(object)), mine = const_cast<Object&>(object);
    for (auto o = hit; o; o = o->parent())
        if (o == mine) return "";
    auto taker = takerOf(Touchable::Click, hit);
    if (taker && taker == takerOf(Touchable::Click, mine)) return "";
    if (!hit) return "nothing";
    std::string path = hit->name;
    for (auto o = hit->parent(); o; o = o->parent()) path = o->name + "/" + path;
    return path;
}

static void list(const Object& object, int depth, std::string& text) {
    if (!object.active() || isOff(object)) return;
    Vec2 at = screenPlace(object);
    text += std::string(std::size_t(depth) * 2, ' ') + object.name + "  " +
            std::to_string(std::lround(at.x)) + "," + std::to_string(std::lround(at.y)) + "\n";
    for (auto& child : object.children()) list(*child, depth + 1, text);
}
std::string listTree(const Object& object) {
    std::string text;
    list(object, 0, text);
    return text;
}
std::string listTree() {
    std::string text;
    for (auto& child : Engine::root().children()) list(*child, 0, text);
    return text;
}
