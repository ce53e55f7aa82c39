#pragma once

#include "engine/scene/Component.h"

class Canvas;

// Some neighbouring entries of a scrolling list, on a canvas of their own: while they are out of sight, it
// is switched off, and they aren't drawn.
class ScrollGroup : public Component {
public:
    void AddObject(Handle<Object> entry);  // the entry stays where it is on the screen
    void RefreshDimensionsAndPosition();   // encloses its entries
    void SetCanvasAndRaycasterEnabled(bool enabled);
    bool canvasEnabled() const;
    int numObjects() const { return object.childCount(); }

    void OnCreated() override;

private:
    Handle<Canvas> canvas;
};
