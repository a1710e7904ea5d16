#pragma once

#include "engine/maths/vectors.h"
#include "layers.h"

#include <string>

// Draws from the game's one generator: after `RandomSeed` a run repeats itself.
namespace library::Misc {

// Both ends included.
float Random(float f, float t);
int32_t Random(int32_t f, int32_t t);
// An index into a list of that length.
int32_t RandomL(int32_t length);
void RandomSeed(int32_t s);
void RandomSeed(std::string_view s);
std::string RandomString(int32_t count);

// Directions that lean towards the corners of a square or cube; with `insidePoint` a point in the circle or ball.
Vector2 RandomNormal2(bool insidePoint = false);
Vector3 RandomNormal3(bool insidePoint = false);

} // namespace library::Misc
