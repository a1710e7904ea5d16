#pragma once

#include <string>
#include <string_view>

namespace engine {

// What `--set NAME=VALUE` said: services offer such settings to tests, so that these can see what else would take a
// certain day, a slow network or bad luck. Players never have any.
class Settings {
public:
    static const std::string& Text(std::string_view name); // "" when it isn't set
    static void Set(std::string name, std::string value);
};

} // namespace engine
