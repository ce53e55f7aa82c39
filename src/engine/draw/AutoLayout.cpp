#include "engine/draw/AutoLayout.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <vector>

#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/scene/Engine.h"
#include "engine/scene/FrameStep.h"

COMPONENT(AutoLayout, Component)
FIELDS(AutoLayout, columns, cell, spacing, align, left, top, right, bottom, fitWidth, fitHeight, widest,
       grows, inside)

struct AutoLayout::Row {
    std::vector<Object*> items;
    Vec2 size;
};

static bool stretchesX(const Object& o) { return o.anchorMin.x != o.anchorMax.x; }
static bool stretchesY(const Object& o) { return o.anchorMin.y != o.anchorMax.y; }
static Vec2 roomOf(const Object& o) {
    Vec2 size = o.rect().size;
    return {stretchesX(o) ? 0 : size.x * std::abs(o.scale.x),
            stretchesY(o) ? 0 : size.y * std::abs(o.scale.y)};
}

std::vector<AutoLayout::Row> AutoLayout::rows() const {
    std::vector<Row> all;
    for (Object* child : Engine::in(object).children) {
        const ObjectInside& in = Engine::in(*child);
        if (!in.shown || in.doomed || (stretchesX(*child) && stretchesY(*child))) continue;
        if (all.empty() || (columns > 0 && int(all.back().items.size()) >= columns)) all.emplace_back();
        all.back().items.push_back(child);
    }
    return all;
}

float AutoLayout::heightAround() const {
    auto parent = object.parent();
    return (parent ? parent->rect().size.y : Engine::root().size.y) - 2 * inside;
}

void AutoLayout::grow(const std::vector<Row>& column) {
    float others = top + bottom + spacing.y * float(std::max(int(column.size()) - 1, 0));
    for (const Row& row : column)
        if (row.items[0] != grows.get()) others += roomOf(*row.items[0]).y;
    float wanted = grows->childCount() ? grows->child(0)->rect().size.y : 0;
    float whole = fitHeight ? std::min(others + wanted, heightAround()) : object.rect().size.y;
    grows->resize({grows->rect().size.x, std::max(whole - others, 0.f)});
}

void AutoLayout::arrange() {
    std::vector<Row> all = rows();
    if (grows && grows->shown()) grow(all);
    Vec2 content = measure(all);
    fitAround(content);
    place(all, content.y);
}

Vec2 AutoLayout::measure(std::vector<Row>& all) const {
    Vec2 content{0, spacing.y * float(std::max(int(all.size()) - 1, 0))};
    for (Row& row : all) {
        row.size.x = spacing.x * float(row.items.size() - 1);
        for (Object* o : row.items) {
            Vec2 real = o->rect().size;
            if (cell.x > 0 && !stretchesX(*o)) real.x = cell.x;
            if (cell.y > 0 && !stretchesY(*o)) real.y = cell.y;
            if (real != o->rect().size) o->resize(real);
            Vec2 room = roomOf(*o);
            row.size = {row.size.x + room.x, std::max(row.size.y, room.y)};
        }
        content = {std::max(content.x, row.size.x), content.y + row.size.y};
    }
    return content;
}

void AutoLayout::fitAround(Vec2 content) {
    Vec2 around = content;
    if (auto text = object.get<Text>()) {
        Vec2 needed = text->preferredSize();
        around = {std::max(around.x, needed.x), std::max(around.y, needed.y)};
    }
    Vec2 size = object.rect().size;
    if (fitWidth) size.x = around.x + left + right;
    if (fitWidth && widest > 0) size.x = std::min(size.x, widest);
    if (fitHeight) size.y = around.y + top + bottom;
    if (size != object.rect().size) object.resize(size);
}

void AutoLayout::place(const std::vector<Row>& all, float height) {
    Rect own = object.rect();
    Vec2 corner = own.min, space = own.size - Vec2{left + right, top + bottom};
    float y = corner.y + bottom + align.y * (space.y - height) + height;
    for (const Row& row : all) {
        float x = corner.x + left + align.x * (space.x - row.size.x);
        for (Object* o : row.items) {
            Vec2 room = roomOf(*o), to = o->local();
            if (!stretchesX(*o)) to.x = x + room.x * o->pivot.x;
            if (!stretchesY(*o))
                to.y = y - row.size.y + align.y * (row.size.y - room.y) + room.y * o->pivot.y;
            o->moveLocal(to);
            x += room.x + spacing.x;
        }
        y -= row.size.y + spacing.y;
    }
}

// ---- when
std::size_t AutoLayout::inputs() const {
    std::size_t all = 1469598103934665603u;
    auto mix = [&all](auto value) {
        std::size_t bits = 0;
        std::memcpy(&bits, &value, sizeof value);
        all = (all ^ bits) * 1099511628211u;
    };
    for (float f : {cell.x, cell.y, spacing.x, spacing.y, align.x, align.y, left, top, right, bottom, widest})
        mix(f);
    mix(columns * 4 + fitWidth * 2 + fitHeight);
    mix(object.rect().size);
    if (auto text = object.get<Text>(); text && (fitWidth || fitHeight)) mix(text->preferredSize());
    if (grows) {
        mix(heightAround());
        if (grows->childCount()) mix(grows->child(0)->rect().size.y);
    }
    for (const Row& row : rows())
        for (const Object* o : row.items) {
            mix(AnyHandle(*o).id());
            mix(roomOf(*o));
        }
    return all;
}

static void belowFirst(Object& from, std::vector<Handle<AutoLayout>>& into) {
    for (Object* child : Engine::in(from).children) belowFirst(*child, into);
    if (Component* c = Engine::component(from, typeOf<AutoLayout>))
        into.push_back(static_cast<AutoLayout*>(c));
}
void AutoLayout::layout() {
    std::vector<Handle<AutoLayout>> all;
    belowFirst(object, all);
    for (auto& each : all) {
        each->arrange();
        each->arranged = each->inputs();
    }
}

static std::vector<Handle<AutoLayout>>& active() {
    static std::vector<Handle<AutoLayout>> all;
    return all;
}
void AutoLayout::OnEnabled() { active().push_back(*this); }

void layOutScene() {
    std::vector<Handle<AutoLayout>>& all = active();
    std::erase_if(all, [](auto& each) { return !each || !each->enabled() || !each->object.active(); });
    auto depth = [](const Handle<AutoLayout>& each) {
        int steps = 0;
        for (auto o = each->object.parent(); o; o = o->parent()) ++steps;
        return steps;
    };
    std::vector<std::pair<int, Handle<AutoLayout>>> deepestFirst;
    for (auto& each : all) deepestFirst.push_back({-depth(each), each});
    std::stable_sort(deepestFirst.begin(), deepestFirst.end(),
                     [](auto& a, auto& b) { return a.first < b.first; });
    for (auto& [order, each] : deepestFirst)
        if (each->inputs() != each->arranged) {
            each->arrange();
            each->arranged = each->inputs();
        }
}
static const EachFrame layouts(FrameStep::Layout, layOutScene);
