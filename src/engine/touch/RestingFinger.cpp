#include "engine/touch/RestingFinger.h"

#include "engine/touch/TouchInput.h"

Handle<Object> RestingFinger::meansAt(Vec2 screen) {
    Handle<Object> now = touchedAt(screen);
    if (screen == place && now == top && meant && meant->active()) return meant;
    place = screen;
    top = now;
    return meant = meantAt(screen);
}
