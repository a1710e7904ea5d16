#pragma once

#include <string>

namespace engine {

// Returns all objects of the loaded scenes as a JSON list, one per line: path, active, world position, components.
std::string DumpWorld();

} // namespace engine
