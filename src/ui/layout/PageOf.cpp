#include "ui/layout/PageOf.h"

#include "app/ScreenUtil.h"
#include "engine/draw/Canvas.h"

static bool isPage(const Object& object) {
    constexpr float ROUNDING = 0.5f;  // units by which a page may be smaller than the screen
    Vec2 size = object.rect().size + Vec2{ROUNDING, ROUNDING};
    return size.x >= ScreenUtil::WIDTH && size.y >= float(ScreenUtil::SAFE_RECT.size.y) &&
           object.get<Canvas>();
}

Handle<Object> pageOf(const Object& part) {
    Handle<Object> at = part.parent(), top = at;
    for (; at; top = at, at = at->parent())
        if (isPage(*at)) return at;
    return top;
}
