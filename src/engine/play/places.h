#pragma once

#include "engine/maths/vectors.h"

#include <optional>
#include <string>
#include <vector>

namespace engine {

class SceneObject;

// Finds the objects that fit a script's name or path. A path may leave out ancestors ("Ward/Cup") and the id after a
// "%". Those that fit without a gap come first, and among equals the active ones.
std::vector<SceneObject*> FindObjects(const std::string& path);
SceneObject* FindObject(const std::string& path);    // the first, or null
SceneObject& RequireObject(const std::string& path); // the first, or throws
// Lets paths say `alias` for the object's full name.
void SetAlias(const std::string& alias, const SceneObject& object);

// Where an element of the interface lies, or where the camera that sees an object shows it, in pixels; none when it
// isn't on the screen.
std::optional<Vector2> ScreenPoint(const SceneObject& object);

// "700 300", or an object. Throws when it can't be found on the screen.
Vector2 FindPlace(const std::string& place);

} // namespace engine
