#pragma once

#include "engine/scene/Object.h"

// Places and sizes in top-left coordinates: where an object's top left corner lies, seen from its parent's; x
// to the right, y upwards, so that what is below the parent's top edge is negative. For objects whose anchors
// coincide.
namespace RectTransformExtensions {

struct Span {
    float from = 0, to = 0;
};

Vec2 CalcTopLeftAnchoredPos(const Object& element);
// The upper left corner of the element's parent, seen from that of `ancestor`.
Vec2 CalcTopLeftAncestorOffset(const Object& element, const Object& ancestor);
Vec2 CalcTopLeftAnchoredPosRelativeTo(const Object& element, const Object& ancestor);
// Sets the `position` of an element that is anchored at the top left, as if `ancestor` were its parent.
void SetAnchoredPosRelativeTo(Vec2 newPos, Object& element, const Object& ancestor);
bool CheckIsDescendant(const Object& element, const Object& ancestor);

Span CalcLeftAndRight(const Object& element);  // from the parent's left edge
Span CalcTopAndBottom(const Object& element);  // from the parent's top edge
Span CalcTopAndBottomRelativeTo(const Object& element, const Object& ancestor);

// Makes the object enclose its children and the padding. The children stay where they are on the screen.
void ResizeToContents(Object& element, float left = 0, float top = 0, float right = 0, float bottom = 0);

}  // namespace RectTransformExtensions
