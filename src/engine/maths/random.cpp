/*
 * Produces pseudo-random numbers from a single 64-bit counter. Every ranged draw scales one output
 * of `Bits`, so the sequence depends on the seed and the number of draws before it. The shared
 * game generator and the source of independent seeds keep separate state.
 */
#include "engine/maths/random.h"

#include <chrono>

namespace engine {

void Random::Seed(uint64_t seed) { m_State = seed; }

// SplitMix64: increments a counter and mixes its bits.
uint32_t Random::Bits() {
    uint64_t z = (m_State += 0x9E3779B97F4A7C15u);
    z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9u;
    z = (z ^ (z >> 27)) * 0x94D049BB133111EBu;
    return static_cast<uint32_t>((z ^ (z >> 31)) >> 32);
}

float Random::Between(float a, float b) {
    // Dividing by 2^32 - 1 makes the largest output exactly 1, so `b` itself can be drawn.
    double part = Bits() / 4294967295.0;
    return static_cast<float>(a + (static_cast<double>(b) - a) * part);
}

int32_t Random::Between(int32_t from, int32_t to) { return Draw(from, to); }
int32_t Random::Inclusive(int32_t from, int32_t last) { return Draw(from, static_cast<int64_t>(last) + 1); }

int32_t Random::Draw(int32_t from, int64_t to) {
    int64_t count = to - from;
    if (count == 0) return from;
    // Maps 32 bits onto [0, |count|) without a modulo: for a count of 6, 0x80000000 gives 3. A
    // negative count runs downwards, so from 5 to 2 gives 5, 4 or 3.
    int64_t drawn =
        static_cast<int64_t>((static_cast<uint64_t>(Bits()) * static_cast<uint64_t>(count < 0 ? -count : count)) >> 32);
    return static_cast<int32_t>(from + (count < 0 ? -drawn : drawn));
}

Random& Random::Game() {
    static Random game(1);
    return game;
}

static Random& Seeds() {
    static Random seeds(static_cast<uint64_t>(std::chrono::system_clock::now().time_since_epoch().count()));
    return seeds;
}

Random Random::Independent() { return Random(Seeds().Bits()); }
void Random::SeedIndependent(uint64_t seed) { Seeds().Seed(seed); }

} // namespace engine
