#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SortingLayer.h"

// How an object and all that is below it is drawn and touched. A disabled canvas hides them: they get no
// touches either, but their components work on.
class Canvas : public Component {
public:
    static constexpr int Inherit = -1000000;
    int order = Inherit;  // a place of its own in the drawing order, or that of the canvas above
    SortingLayer sortingLayer = SortingLayer::Default;  // only counts if `order` is set
    bool group = false;  // drawn as one: the orders below it count among themselves only, from 0
    bool clip = false;   // nothing shows outside the object's rectangle
    struct Edges {
        float left = 0, top = 0, right = 0, bottom = 0;
    } soft;  // widths in which a clip fades out towards its edges; a ScrollView sets them
    bool touchable = true;
    float alpha = 1;
    int currentOrder() const;                                       // `order`, or the inherited one
    int orderInside() const { return group ? 0 : currentOrder(); }  // which those below inherit
};
