#pragma once

#include "engine/objects/ref.h"

#include <array>
#include <cstdint>

namespace engine {

class Renderer;
class SceneObject;
class Sprite;

// What clips can change of an object. From `Active` on, values can't be mixed.
enum class Animated : uint8_t { At, Turn, Scale, Color, Active, Shown, Sprite };
constexpr uint16_t NumbersOf(Animated what) {
    constexpr uint16_t counts[] = {3, 3, 3, 4, 1, 1, 1};
    return counts[static_cast<size_t>(what)];
}
constexpr bool Mixes(Animated what) { return what < Animated::Active; }

// Pictures take part in clips as numbers. A number holds as long as the program runs; 0 is no picture.
float SpriteNumber(const Ref<Sprite>& sprite);
const Ref<Sprite>& SpriteOf(float number);

// One object that clips move, as plain numbers. Its properties are looked up once.
class MovedObject {
public:
    using Numbers = std::array<float, 4>;

    MovedObject() = default;
    explicit MovedObject(SceneObject* object);

    explicit operator bool() const { return m_Object.Alive(); }
    Numbers Read(Animated what) const;
    void Write(Animated what, const Numbers& values) const;

private:
    Ref<SceneObject> m_Object;
    Ref<Renderer> m_Renderer;
};

} // namespace engine
