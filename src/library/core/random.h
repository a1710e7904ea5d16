#pragma once

#include "engine/maths/vectors.h"
#include "layers.h"

#include <string>

// These use the game's shared generator: `RandomSeed` makes a run repeatable.
namespace library::Misc {

// Includes both bounds.
float Random(float f, float t);
int32_t Random(int32_t f, int32_t t);
// Returns a random index into a list of that length.
int32_t RandomL(int32_t length);
void RandomSeed(int32_t s);
void RandomSeed(std::string_view s);
std::string RandomString(int32_t count);

// These return a direction biased towards the corners of a square or cube; with `insidePoint`, a point inside the
// circle or sphere.
Vector2 RandomNormal2(bool insidePoint = false);
Vector3 RandomNormal3(bool insidePoint = false);

} // namespace library::Misc
