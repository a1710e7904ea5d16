#include "library/tweens/eases.h"

#include "engine/maths/vectors.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace library::Eases {

static constexpr float PI = 2 * HALF_PI;
static constexpr float ELASTIC = 13 * HALF_PI; // three and a quarter swings

static float Square(float p) { return p * p; }
static float Cube(float p) { return p * p * p; }
static float Fourth(float p) { return Square(p * p); }
static float Fifth(float p) { return p * Fourth(p); }
// Clamps at 0: a time slightly past the end from rounding must not make the root, and so a position, NaN.
static float Root(float value) { return std::sqrt(std::max(0.0f, value)); }

float linear(float p) { return p; }

float quadIn(float p) { return Square(p); }
float quadOut(float p) { return (2 - p) * p; }
float quadInOut(float p) { return p < 0.5f ? 2 * Square(p) : (4 - 2 * p) * p - 1; }

float cubicIn(float p) { return Cube(p); }
float cubicOut(float p) { return Cube(p - 1) + 1; }
float cubicInOut(float p) { return p < 0.5f ? 4 * Cube(p) : Square(2 * p - 2) * (p - 1) + 1; }

float quartIn(float p) { return Fourth(p); }
float quartOut(float p) { return 1 - Fourth(p - 1); }
float quartInOut(float p) { return p < 0.5f ? 8 * Fourth(p) : 1 - 8 * Fourth(p - 1); }

float quintIn(float p) { return Fifth(p); }
float quintOut(float p) { return Fifth(p - 1) + 1; }
float quintInOut(float p) { return p < 0.5f ? 16 * Fifth(p) : 16 * Fifth(p - 1) + 1; }

float sineIn(float p) { return std::sin((p - 1) * HALF_PI) + 1; }
float sineOut(float p) { return std::sin(p * HALF_PI); }
float sineInOut(float p) { return (1 - std::cos(p * PI)) * 0.5f; }

float circularIn(float p) { return 1 - Root(1 - Square(p)); }
float circularOut(float p) { return Root((2 - p) * p); }
float circularInOut(float p) {
    return p < 0.5f ? 0.5f * (1 - Root(1 - 4 * Square(p))) : 0.5f * (Root(-(2 * p - 3) * (2 * p - 1)) + 1);
}

float expoIn(float p) { return p == 0 ? 0 : std::exp2(10 * (p - 1)); }
float expoOut(float p) { return p == 1 ? 1 : 1 - std::exp2(-10 * p); }
float expoInOut(float p) {
    if (p == 0 || p == 1) return p;
    return p < 0.5f ? 0.5f * std::exp2(20 * p - 10) : 1 - 0.5f * std::exp2(10 - 20 * p);
}

float elasticIn(float p) { return std::sin(ELASTIC * p) * std::exp2(10 * (p - 1)); }
float elasticOut(float p) { return std::sin(-ELASTIC * (p + 1)) * std::exp2(-10 * p) + 1; }
float elasticInOut(float p) {
    if (p < 0.5f) return 0.5f * std::sin(ELASTIC * 2 * p) * std::exp2(10 * (2 * p - 1));
    return 0.5f * (std::sin(-ELASTIC * 2 * p) * std::exp2(-10 * (2 * p - 1)) + 2);
}

float backIn(float p) { return Cube(p) - p * std::sin(p * PI); }
float backOut(float p) { return 1 - backIn(1 - p); }
float backInOut(float p) { return p < 0.5f ? 0.5f * backIn(2 * p) : 0.5f * backOut(2 * p - 1) + 0.5f; }

float bounceIn(float p) { return 1 - bounceOut(1 - p); }
float bounceOut(float p) {
    if (p < 4 / 11.0f) return 121 * Square(p) / 16;
    if (p < 8 / 11.0f) return 9.075f * Square(p) - 9.9f * p + 3.4f;
    if (p < 0.9f) return 12.066482f * Square(p) - 19.635458f * p + 8.898061f;
    return 10.8f * Square(p) - 20.52f * p + 10.72f;
}
float bounceInOut(float p) { return p < 0.5f ? 0.5f * bounceIn(2 * p) : 0.5f * bounceOut(2 * p - 1) + 0.5f; }

namespace {

struct Swing {
    float length; // as a fraction of the duration
    float to;
};

std::vector<Swing> MakeSwings(int count, float elasticity) {
    std::vector<Swing> swings;
    float all = count * (count + 1.0f) / 2; // each is longer than the one before by the length of the first
    for (int i = 0; i < count; i++) {
        float size = 1 - (i - 1) / static_cast<float>(count);
        swings.push_back({(i + 1) / all, i % 2 ? -elasticity * size : size});
    }
    swings.front().to = 1;
    swings.back().to = 0;
    return swings;
}

} // namespace

Ease punch(int vibrato, float elasticity) {
    return [swings = MakeSwings(std::max(vibrato, 2), Clamp01(elasticity))](float p) {
        size_t i = 0;
        for (; i + 1 < swings.size() && p > swings[i].length; i++) p -= swings[i].length;
        float from = i ? swings[i - 1].to : 0;
        return Lerp(from, swings[i].to, Clamp01(quadOut(p / swings[i].length)));
    };
}

} // namespace library::Eases
