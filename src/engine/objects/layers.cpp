#include "engine/objects/layers.h"

#include <utility>

namespace engine {

// Saves and masks hold the numbers, so they never change.
static constexpr std::pair<std::string_view, int> g_Layers[] = {
    {"Default", 0},         {"Interface", 5},        {"Character", 10},   {"Ground", 15},
    {"GroundOffshore", 28}, {"GroundCharacter", 29}, {"GroundShelf", 30}, {"GroundTable", 31},
};

int Layers::Find(std::string_view name) {
    for (auto& [known, number] : g_Layers)
        if (known == name) return number;
    return -1;
}

} // namespace engine
