#pragma once

#include <string>

namespace engine {

// Every object of all loaded scenes, one on each line of a JSON list: path, active, place in the world, components.
std::string DumpWorld();

} // namespace engine
