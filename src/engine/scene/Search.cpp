#include "engine/scene/Search.h"

#include <algorithm>
#include <unordered_map>

#include "engine/scene/Engine.h"
#include "engine/scene/SceneIndex.h"

using Objects = std::vector<Object*>;
using Components = std::vector<Component*>;

namespace {

struct Index {
    std::unordered_map<std::string, Objects> named, tagged;
    std::unordered_map<const Type*, Components> typed;
    std::unordered_map<const Type*, std::vector<const Type*>> kinds;  // a type and those derived from it
    std::vector<Objects*> objectsGo;  // lists from which destroyed objects must still be removed
    std::vector<Components*> componentsGo;
};

}  // namespace

static Index& index() {
    static Index all;
    return all;
}

// ---- the index
void SceneIndex::add(Object& o) {
    index().named[o.name].push_back(&o);
    if (!o.tag.empty()) index().tagged[o.tag].push_back(&o);
}
void SceneIndex::add(Component& c) { index().typed[Engine::in(c).type].push_back(&c); }

void SceneIndex::rename(Object& o, const Name& which, const std::string& before) {
    auto& all = &which == &o.name ? index().named : index().tagged;
    std::erase(all[before], &o);
    if (&which == &o.name || !which.empty()) all[which].push_back(&o);
}

void SceneIndex::willGo(Object& o) {
    index().objectsGo.push_back(&index().named[o.name]);
    if (!o.tag.empty()) index().objectsGo.push_back(&index().tagged[o.tag]);
}
void SceneIndex::willGo(Component& c) { index().componentsGo.push_back(&index().typed[Engine::in(c).type]); }

template <class List, class Gone>
static void cleanUp(std::vector<List*>& lists, Gone gone) {
    std::sort(lists.begin(), lists.end());
    lists.erase(std::unique(lists.begin(), lists.end()), lists.end());
    for (List* list : lists) std::erase_if(*list, gone);
    lists.clear();
}
void SceneIndex::removeGone() {
    cleanUp(index().objectsGo, [](Object* o) { return Engine::in(*o).stage == ObjectInside::Gone; });
    cleanUp(index().componentsGo, [](Component* c) { return Engine::in(*c).gone; });
}

Name& Name::operator=(const std::string& text) {
    if (!of || Engine::in(*of).stage != ObjectInside::Awake) {
        std::string::operator=(text);
        return *this;
    }
    std::string before = *this;
    std::string::operator=(text);
    SceneIndex::rename(*of, *this, before);
    return *this;
}

// ---- searches
static bool found(const Object& o) { return Engine::in(o).active && !Engine::doomed(o); }

static const Objects& look(const std::unordered_map<std::string, Objects>& all, const std::string& text) {
    static const Objects none;
    auto at = all.find(text);
    return at == all.end() ? none : at->second;
}

Handle<Object> findActive(const std::string& path) {
    std::size_t cut = path.find('/');
    for (Object* o : look(index().named, path.substr(0, cut))) {
        if (!found(*o)) continue;
        if (cut == path.npos) return o;
        if (auto below = o->find(path.substr(cut + 1)); below && below->active()) return below;
    }
    return nullptr;
}

Handle<Object> findTagged(const std::string& tag) {
    for (Object* o : look(index().tagged, tag))
        if (found(*o)) return o;
    return nullptr;
}

static const std::vector<const Type*>& kindsOf(const Type& type) {
    auto [at, isNew] = index().kinds.try_emplace(&type);
    if (isNew)
        for (const Type* each = componentTypes(); each; each = each->next)
            if (Engine::is(each, type)) at->second.push_back(each);
    return at->second;
}

AnyHandle findFirst(const Type& type) {
    Component* first = nullptr;
    for (const Type* kind : kindsOf(type))
        for (Component* c : index().typed[kind]) {
            if (Engine::in(*c).doomed || !found(c->object)) continue;
            if (!first || Engine::in(*c).number < Engine::in(*first).number) first = c;
            break;
        }
    return first;
}
