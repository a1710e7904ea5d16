#pragma once

#include "engine/maths/vectors.h"

namespace engine {

// Channels are 0 to 1. Intermediate results may leave that range; drawing clamps.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    Color operator+(Color o) const { return {r + o.r, g + o.g, b + o.b, a + o.a}; }
    Color operator-(Color o) const { return {r - o.r, g - o.g, b - o.b, a - o.a}; }
    Color operator*(float f) const { return {r * f, g * f, b * f, a * f}; }
    Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    bool operator==(const Color&) const = default;
    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
};

struct Color32 {
    uint8_t r = 255, g = 255, b = 255, a = 255;

    Color32() = default;
    Color32(uint8_t r, uint8_t g, uint8_t b, uint8_t a = 255)
        : r(r)
        , g(g)
        , b(b)
        , a(a) {}
    // Rounds to nearest, ties to even.
    Color32(Color color);
    operator Color() const { return {r / 255.0f, g / 255.0f, b / 255.0f, a / 255.0f}; }
    bool operator==(const Color32&) const = default;
};

// `x` and `y` are its lower left corner.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    Vector2 Min() const { return {x, y}; }
    Vector2 Max() const { return {x + width, y + height}; }
    Vector2 Size() const { return {width, height}; }
    Vector2 Center() const { return {x + width / 2, y + height / 2}; }
    bool Contains(Vector2 p) const { return p.x >= x && p.x < x + width && p.y >= y && p.y < y + height; }
    bool Overlaps(const Rect& o) const {
        return x < o.x + o.width && o.x < x + width && y < o.y + o.height && o.y < y + height;
    }
    bool operator==(const Rect&) const = default;
};

// An axis-aligned box, given by its centre and half its size.
struct Bounds {
    Vector3 center, extents;

    static Bounds Between(Vector3 min, Vector3 max) { return {(min + max) / 2, (max - min) / 2}; }
    Vector3 Min() const { return center - extents; }
    Vector3 Max() const { return center + extents; }
    Vector3 Size() const { return extents * 2; }
    Bounds Joined(const Bounds& other) const;
};

} // namespace engine
