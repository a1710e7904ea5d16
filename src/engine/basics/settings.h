#pragma once

#include <string>
#include <string_view>

namespace engine {

// The values of `--set NAME=VALUE`. Services read them so that tests can simulate a certain day, a slow network or bad
// luck. Players never set any.
class Settings {
public:
    static const std::string& Text(std::string_view name); // "" when it isn't set
    static void Set(std::string name, std::string value);
};

} // namespace engine
