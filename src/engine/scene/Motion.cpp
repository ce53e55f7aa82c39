#include "engine/scene/Motion.h"

#include <cmath>
#include <numbers>

Func<void(float part)> hops(Handle<Object> who, float height, int times) {
    return [who, height, times, last = 0.f](float part) mutable {
        float x = part * float(times);
        x -= std::floor(x);
        float now = height * 4 * x * (1 - x);
        who->position.y += now - last;  // others may move it at the same time
        last = now;
    };
}

Func<void(float part)> punch(Handle<Object> who, Vec2 amount, int swings) {
    return [who, amount, swings, last = Vec2{}](float part) mutable {
        float swing = std::sin(part * float(swings) * std::numbers::pi_v<float>) * (1 - part);
        Vec2 now = part < 1 ? amount * swing : Vec2{};
        who->scale += now - last;
        last = now;
    };
}
