#pragma once

#include "layers.h"

#include <functional>

namespace library {

// An easing function: maps the elapsed fraction of the time to the fraction of the distance. Both go from 0 to 1, but
// the result may overshoot in between, and the input isn't clamped.
using Ease = std::function<float(float p)>;

namespace Eases {

inline constexpr float HALF_PI = 1.5707963705062866f;

float linear(float p);
float quadIn(float p);
float quadOut(float p);
float quadInOut(float p);
float cubicIn(float p);
float cubicOut(float p);
float cubicInOut(float p);
float quartIn(float p);
float quartOut(float p);
float quartInOut(float p);
float quintIn(float p);
float quintOut(float p);
float quintInOut(float p);
float sineIn(float p);
float sineOut(float p);
float sineInOut(float p);
float circularIn(float p);
float circularOut(float p);
float circularInOut(float p);
float expoIn(float p);
float expoOut(float p);
float expoInOut(float p);
float elasticIn(float p);
float elasticOut(float p);
float elasticInOut(float p);
float backIn(float p);
float backOut(float p);
float backInOut(float p);
float bounceIn(float p);
float bounceOut(float p);
float bounceInOut(float p);

// Jumps to 1, oscillates with decreasing amplitude, and settles at 0. `vibrato` is the number of swings, at least 2;
// `elasticity`, from 0 to 1, is how far it swings to the other side.
Ease punch(int vibrato, float elasticity);

} // namespace Eases

} // namespace library
