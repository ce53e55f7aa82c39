#include "app/RectTransformExtensions.h"

#include <algorithm>
#include <limits>

#include "engine/base/Log.h"

namespace {

Vec2 parentSize(const Object& element) {
    Handle<Object> parent = element.parent();
    return parent ? parent->rect().size : Vec2{};
}

Vec2 topLeft(const Object& element, Vec2 size) {
    Vec2 parent = parentSize(element);
    return {element.position.x - element.pivot.x * size.x + element.anchorMin.x * parent.x,
            element.position.y + (1 - element.pivot.y) * size.y - (1 - element.anchorMin.y) * parent.y};
}

bool checkAncestor(const Object& element, const Object& ancestor) {
    if (RectTransformExtensions::CheckIsDescendant(element, ancestor)) return true;
    logError(element.name + " does not descend from " + ancestor.name);
    return false;
}

}  // namespace

namespace RectTransformExtensions {

Vec2 CalcTopLeftAnchoredPos(const Object& element) { return topLeft(element, element.rect().size); }

Vec2 CalcTopLeftAncestorOffset(const Object& element, const Object& ancestor) {
    Vec2 sum;
    for (auto at = element.parent(); at && at.get() != &ancestor; at = at->parent())
        sum += CalcTopLeftAnchoredPos(*at);
    return sum;
}

Vec2 CalcTopLeftAnchoredPosRelativeTo(const Object& element, const Object& ancestor) {
    if (!checkAncestor(element, ancestor)) return {};
    return CalcTopLeftAnchoredPos(element) + CalcTopLeftAncestorOffset(element, ancestor);
}

void SetAnchoredPosRelativeTo(Vec2 newPos, Object& element, const Object& ancestor) {
    element.position = newPos - CalcTopLeftAncestorOffset(element, ancestor);
}

bool CheckIsDescendant(const Object& element, const Object& ancestor) {
    for (auto at = element.parent(); at; at = at->parent())
        if (at.get() == &ancestor) return true;
    return false;
}

Span CalcLeftAndRight(const Object& element) {
    float left = CalcTopLeftAnchoredPos(element).x;
    return {left, left + element.rect().size.x};
}

Span CalcTopAndBottom(const Object& element) {
    float top = CalcTopLeftAnchoredPos(element).y;
    return {top, top - element.rect().size.y};
}

Span CalcTopAndBottomRelativeTo(const Object& element, const Object& ancestor) {
    if (!checkAncestor(element, ancestor)) return {};
    Span own = CalcTopAndBottom(element);
    float above = CalcTopLeftAncestorOffset(element, ancestor).y;
    return {own.from + above, own.to + above};
}

void ResizeToContents(Object& element, float left, float top, float right, float bottom) {
    if (!element.childCount()) return;
    constexpr float FAR = std::numeric_limits<float>::max();
    float minX = FAR, minY = FAR, maxX = -FAR, maxY = -FAR;
    for (auto& child : element.children()) {
        Vec2 size = child->rect().size * child->scale, corner = topLeft(*child, size);
        minX = std::min(minX, corner.x);
        maxX = std::max(maxX, corner.x + size.x);
        maxY = std::max(maxY, corner.y);
        minY = std::min(minY, corner.y - size.y);
    }
    Vec2 old = element.rect().size, now{maxX - minX + left + right, maxY - minY + top + bottom};
    Vec2 grown = now - old;
    element.resize(now);
    Vec2 moved{minX - left + element.pivot.x * grown.x, maxY + top - (1 - element.pivot.y) * grown.y};
    element.position += moved;
    for (auto& child : element.children())
        child->position = child->position - moved - grown * (child->anchorMin - element.pivot);
}

}  // namespace RectTransformExtensions
