#include "engine/system/Tilt.h"

#include <SDL.h>

#include "engine/system/Device.h"

// None where the device has no such sensor.
static SDL_Sensor* accelerometer() {
    if (SDL_InitSubSystem(SDL_INIT_SENSOR)) return nullptr;
    for (int i = 0; i < SDL_NumSensors(); ++i)
        if (SDL_SensorGetDeviceType(i) == SDL_SENSOR_ACCEL) return SDL_SensorOpen(i);
    return nullptr;
}

Vec2 tilt() {
    static SDL_Sensor* const sensor = accelerometer();
    float felt[3] = {};  // in m/s²; at rest it points away from the ground
    if (sensor && !SDL_SensorGetData(sensor, felt, 3))
        return Vec2{felt[0], felt[1]} * (-1 / SDL_STANDARD_GRAVITY);
    auto key = [](const char* name) { return keyHeld(name) ? 1.f : 0.f; };
    return {key("Right") - key("Left"), key("Up") - key("Down")};
}
