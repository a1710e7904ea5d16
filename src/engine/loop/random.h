#pragma once

#include <cstdint>

namespace engine {

// Chance. The game's own generator is one for all and can be seeded, so that a run can be repeated; the order of draws
// is part of what a seed means.
class Random {
public:
    explicit Random(uint64_t seed) { Seed(seed); }
    void Seed(uint64_t seed);

    uint32_t Bits();
    // Both ends included; `a` may be the greater one.
    float Between(float a, float b);
    // From `from` up to, but not including, `to`; `from` when they are equal.
    int32_t Between(int32_t from, int32_t to);
    // The last one included, up to the greatest number there is.
    int32_t Through(int32_t from, int32_t last);
    float Unit() { return Between(0.0f, 1.0f); }

    static Random& Game();
    // One more generator, which seeding the game's doesn't touch. They begin by the clock, or by a number where a run
    // is to repeat.
    static Random Apart();
    static void SeedApart(uint64_t seed);

private:
    int32_t Draw(int32_t from, int64_t to);
    uint64_t m_State;
};

} // namespace engine
