#pragma once

#include "engine/basics/ref.h"

#include <array>
#include <cstdint>

namespace engine {

class Renderer;
class SceneObject;
class Sprite;

// The properties that clips can animate. From `Active` on, values can't be blended.
enum class Animated : uint8_t { At, Turn, Scale, Color, Active, Shown, Sprite };
constexpr uint16_t NumbersOf(Animated what) {
    constexpr uint16_t counts[] = {3, 3, 3, 4, 1, 1, 1};
    return counts[static_cast<size_t>(what)];
}
constexpr bool IsBlendable(Animated what) { return what < Animated::Active; }

// Returns the number that represents a sprite in clips. It is valid as long as the program runs; 0 is null.
float SpriteNumber(const Ref<Sprite>& sprite);
const Ref<Sprite>& SpriteOf(float number);

// Reads and writes one animated object's properties as plain numbers. They are looked up once.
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
