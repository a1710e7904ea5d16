/*
 * Holds the settings in one map for the whole program; setting a name again replaces its value.
 */
#include "engine/basics/settings.h"

#include <functional>
#include <map>

namespace engine {

// The transparent std::less<> allows lookup by string_view without building a string.
static std::map<std::string, std::string, std::less<>> g_Settings;

const std::string& Settings::Text(std::string_view name) {
    static const std::string none;
    auto found = g_Settings.find(name);
    return found == g_Settings.end() ? none : found->second;
}

void Settings::Set(std::string name, std::string value) {
    g_Settings.insert_or_assign(std::move(name), std::move(value));
}

} // namespace engine
