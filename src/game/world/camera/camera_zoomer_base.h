#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace game {

// Decides how large the camera sees the world; one at a time stands beside the camera's controller.
class CameraZoomerBase : public AdvancedSceneBehaviour {};

} // namespace game
