#include "scenes/Curtain.h"

#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/scene/Tween.h"
#include "ui/blocker/BlockLayer.h"

COMPONENT(Curtain, Component)
FIELDS(Curtain, fadeSeconds)

void Curtain::OnStarted() { start(Open()); }

Routine Curtain::Open() {
    co_await BlockLayer::WaitForBlocklayerToTurnOff();
    Handle<Canvas> canvas = object.get<Canvas>();
    co_await tween().to(canvas, &Canvas::alpha, 0, fadeSeconds);
    destroy(object);
}
