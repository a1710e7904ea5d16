#pragma once

#include "engine/maths/random.h"
#include "layers.h"

namespace library {

// Both return random seconds: how long eyes stay open, and how long a blink lasts.
inline float RandomGazeSeconds() { return Random::Game().Between(1.0f, 6.0f); }
inline float RandomBlinkSeconds() { return Random::Game().Between(0.1f, 0.25f); }

} // namespace library
