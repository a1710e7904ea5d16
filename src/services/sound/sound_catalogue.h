#pragma once

#include "layers.h"

#include <map>
#include <string>

namespace services {

// Reads every `catalogue.json` below `content/sounds`, and returns the path of each key's clip. The second and later
// clips of a key get its name and their number: "Pour", "Pour2". Faults are logged.
std::map<std::string, std::string> ReadSoundCatalogues();

} // namespace services
