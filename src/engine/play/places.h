#pragma once

#include "engine/maths/vectors.h"

#include <optional>
#include <string>
#include <vector>

namespace engine {

class SceneObject;

// Finds the objects that match a script's name or path. A path may omit ancestors ("Ward/Cup") and the id after a "%".
// Matches without a gap come first, and among equals the active ones.
std::vector<SceneObject*> FindObjects(const std::string& path);
SceneObject* FindObject(const std::string& path);    // the first, or null
SceneObject& RequireObject(const std::string& path); // the first, or throws
// Lets paths use `alias` for the object's full name.
void SetAlias(const std::string& alias, const SceneObject& object);

// Returns the screen position in pixels of an interface element, or of an object in a camera's view; nullopt if it
// isn't on the screen.
std::optional<Vector2> ScreenPoint(const SceneObject& object);

// Parses "700 300" or an object's name into a screen position. Throws if the object isn't on the screen.
Vector2 FindPlace(const std::string& place);

} // namespace engine
