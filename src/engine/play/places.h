#pragma once

#include "engine/maths/vectors.h"

#include <optional>
#include <string>

namespace engine {

class SceneObject;

// By its path from a top-level object, or the first of that name in any scene. What follows a "%" in a name may be left
// out.
SceneObject* FindObject(const std::string& pathOrName);

// Where an element of the interface lies, or where the camera that sees an object shows it, in pixels; none when it
// isn't on the screen.
std::optional<Vector2> ScreenPoint(const SceneObject& object);

// "700 300", or an object. Throws when it can't be found on the screen.
Vector2 FindPlace(const std::string& place);

} // namespace engine
