#pragma once

namespace engine {

// Registers the components of this folder and teaches `Resources` the clips and animators.
void RegisterMotion();

} // namespace engine
