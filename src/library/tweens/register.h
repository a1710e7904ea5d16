#pragma once

#include "layers.h"

namespace library {

// Makes known the components of this folder that scenes and templates can name.
void RegisterTweens();

} // namespace library
