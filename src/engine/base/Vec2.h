#pragma once

// A point or distance. One unit is a logical pixel; the screen is 720 wide; y points up.
struct Vec2 {
    float x = 0, y = 0;
    bool operator==(const Vec2&) const = default;
    Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
    Vec2 operator*(float f) const { return {x * f, y * f}; }
    Vec2 operator/(float f) const { return {x / f, y / f}; }
    Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    float length() const;
};
