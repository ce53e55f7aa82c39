#include "engine/draw/Drawing.h"

#include "engine/base/Fields.h"
#include "engine/draw/DrawnScene.h"

NAMES(Drawing::Blend, Normal, Add)
COMPONENT(Drawing, Component)
FIELDS(Drawing, color, cover, blend, touchable, onSeen)

bool Drawing::seen() const { return lastSeen == DrawnScene::frames(); }
Rect Drawing::extent() const { return object.rect(); }
void Drawing::draw(Painter&) {}
