#pragma once

#include "engine/maths/vectors.h"
#include "layers.h"

#include <optional>

namespace engine {
class SceneObject;
}

namespace game {

// Where a script's finger has to go. Points are in the world; all of this needs the hospital's camera.
namespace ScriptAim {

Vector2 ToScreen(Vector2 point);
// Returns the object that has taken the finger, or null.
SceneObject* HeldBy(int finger);
// Returns the middle of the object's picture, or its position if it has none.
Vector2 Middle(const SceneObject& object);
// Finds a point on the screen at which a touch reaches the object and nothing in front of it.
std::optional<Vector2> FindGrip(const SceneObject& object);
// Finds a point in that column of the screen (0 to 1) at which a touch reaches only the camera.
std::optional<Vector2> FindBackground(float column);
// Returns how far `thing` has to move to lie on `target`: on its holder if it has one, else on its middle.
Vector2 OffsetOnto(const SceneObject& thing, const SceneObject& target);

} // namespace ScriptAim

} // namespace game
