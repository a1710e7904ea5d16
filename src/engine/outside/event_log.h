#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace engine {

using EventValue = std::variant<std::string, int64_t, double>;
using EventParameters = std::vector<std::pair<std::string, EventValue>>;

// Appends a line to a file in the data folder: time, name, parameters as JSON.
//
//     2025-01-01T12:00:03.250Z C_Pick {"item":"Ball","height":1.5}
//
// The file stays under a megabyte: when it is full, its older half is dropped. The stand-ins for external services
// write here, so no message leaves the device.
void AppendEvent(std::string_view file, std::string_view name, const EventParameters& parameters = {});

} // namespace engine
