#pragma once

namespace library {

// The components of this folder that scenes and templates name.
void RegisterTweens();

} // namespace library
