#include "engine/objects/layers.h"

#include <utility>

namespace engine {

// Saves and masks hold the numbers, so they never change. The hospital's main camera leaves out "Clipped".
static constexpr std::pair<std::string_view, int> LayerTable[] = {
    {"Default", 0},         {"Interface", 5},        {"Character", 10},   {"Ground", 15},      {"Clipped", 8},
    {"GroundOffshore", 28}, {"GroundCharacter", 29}, {"GroundShelf", 30}, {"GroundTable", 31},
};

int Layers::Find(std::string_view name) {
    for (auto& [known, number] : LayerTable)
        if (known == name) return number;
    return -1;
}

} // namespace engine
