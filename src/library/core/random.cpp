#include "library/core/random.h"

#include "engine/maths/random.h"
#include "library/core/texts.h"

namespace library::Misc {

using Generator = engine::Random;

float Random(float f, float t) { return Generator::Game().Between(f, t); }
int32_t Random(int32_t f, int32_t t) { return Generator::Game().Inclusive(f, t); }
int32_t RandomL(int32_t length) { return Generator::Game().Between(0, length); }
void RandomSeed(int32_t s) { Generator::Game().Seed(static_cast<uint32_t>(s)); }
void RandomSeed(std::string_view s) { RandomSeed(Exts::DeterministicHashCode(s)); }

std::string RandomString(int32_t count) {
    static constexpr std::string_view characters = "qwertyuiopasdfghjklzxcvbnm123456789";
    std::string text;
    for (int32_t i = 0; i < count; i++) text += characters[static_cast<size_t>(RandomL(characters.size()))];
    return text;
}

Vector2 RandomNormal2(bool insidePoint) {
    Vector2 drawn;
    drawn.x = Random(-1.0f, 1.0f);
    drawn.y = Random(-1.0f, 1.0f);
    return drawn.Normalized() * (insidePoint ? Random(0.0f, 1.0f) : 1.0f);
}

Vector3 RandomNormal3(bool insidePoint) {
    Vector3 drawn;
    drawn.x = Random(-1.0f, 1.0f);
    drawn.y = Random(-1.0f, 1.0f);
    drawn.z = Random(-1.0f, 1.0f);
    return drawn.Normalized() * (insidePoint ? Random(0.0f, 1.0f) : 1.0f);
}

} // namespace library::Misc
