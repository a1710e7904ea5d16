#pragma once

#include "engine/objects/ref.h"
#include "layers.h"

#include <string>

namespace services {

// A sound of a button or window: heard the same wherever the camera is. Nothing without a sound service.
void PlayInterfaceSound(const std::string& key, const Ref<SceneObject>& at);

} // namespace services
