#pragma once

#include <cstdint>

namespace engine {

// A random number generator. The game shares one, which can be seeded to repeat a run; the results then also depend on
// the order of calls.
class Random {
public:
    explicit Random(uint64_t seed) { Seed(seed); }
    void Seed(uint64_t seed);

    uint32_t Bits();
    // Returns a number between `a` and `b`, inclusive; `a` may be the greater one.
    float Between(float a, float b);
    // Returns a number in [from, to), or `from` if they are equal.
    int32_t Between(int32_t from, int32_t to);
    // Returns a number in [from, last]; `last` may be the largest int32_t.
    int32_t Inclusive(int32_t from, int32_t last);
    float Unit() { return Between(0.0f, 1.0f); }

    static Random& Game();
    // Returns a separate generator, unaffected by seeding the game's. It is seeded from the clock, or from a number in
    // a repeatable run.
    static Random Independent();
    static void SeedIndependent(uint64_t seed);

private:
    int32_t Draw(int32_t from, int64_t to);
    uint64_t m_State;
};

} // namespace engine
