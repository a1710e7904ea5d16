#pragma once

#include "engine/objects/scene_object.h"
#include "layers.h"

namespace library {

// Activate the object with this index and deactivate the others: all of them if there is no such index.
void ShowOnly(const Refs<SceneObject>& objects, int index);
void ShowOnlyChild(const SceneObject& parent, int index);

} // namespace library
