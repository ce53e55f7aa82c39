#pragma once

#include "engine/scene/Component.h"

class Canvas;

// A page of the menu, as large as the screen. Its first child carries the page's canvas, and below it
// "CanvasSafeArea" covers what can be seen well.
class UiCanvasArea : public Component {
public:
    static constexpr Layer NO_LAYER = Layer(-1);
    static Layer GetCanvasAreaLayer(const Object& inside);  // of the page that something lies on, or NO_LAYER

    void SetRaycasterEnabled(bool enabled);  // whether it takes touches
    void CloseArea() { destroy(object); }
    void GotoTitle();
    void OnCreated() override;

private:
    Handle<Canvas> raycaster;
};
