#pragma once

#include "engine/objects/scene_object.h"
#include "layers.h"

#include <string>

namespace hospital {

// Building blocks of the script commands that furnish a new world (see content/furnishing/README.md). They work on the
// floor in view and throw ArgumentError, which fails the script.
class Furnishing {
public:
    // Finds the one object that `path` names. A path may skip levels and ids: "Ward/Book", "Coat pegs/Left".
    static SceneObject& Find(const std::string& path);
    // Creates a thing from its template, at a world position and with an id that is the same in every run.
    static SceneObject& Create(const std::string& key, Vector3 position);
    // Snaps a thing into the first SnapperHolder at or below `target` that accepts it. `target` may also be one spot.
    static void Snap(SceneObject& thing, SceneObject& target);
    // Puts the garment with this template key on a person.
    static void Dress(SceneObject& person, const std::string& key);
};

} // namespace hospital
