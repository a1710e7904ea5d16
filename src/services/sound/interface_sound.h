#pragma once

#include "engine/basics/ref.h"
#include "layers.h"

#include <string>

namespace services {

// Plays a button's or window's sound, regardless of the camera's position. Does nothing without a `SoundManager`.
void PlayInterfaceSound(const std::string& key, const Ref<SceneObject>& at);
// The same for a short sound that is heard again and again: its pitch differs a little each time.
void PlayClick(const Ref<SceneObject>& at, const std::string& key = "ButtonClick");

} // namespace services
