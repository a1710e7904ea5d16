#include "engine/window/system_language.h"

#include "engine/basics/settings.h"

#include <cstdlib>

namespace engine {

namespace {

// Returns the first of these environment variables that isn't empty, or "".
std::string FirstSet(std::initializer_list<const char*> variables) {
    for (const char* name : variables)
        if (const char* value = std::getenv(name); value && *value) return value;
    return "";
}

} // namespace

// The rules are gettext's, so that the game speaks the language of other programs.
std::string SystemLanguageCode() {
    if (const std::string& set = Settings::Text("language"); !set.empty()) return set;
    std::string locale = FirstSet({"LC_ALL", "LC_MESSAGES", "LANG"});
    if (locale.empty() || locale == "C" || locale == "POSIX") return "";
    std::string languages = FirstSet({"LANGUAGE"});
    std::string& best = languages.empty() ? locale : languages;
    return best.substr(0, best.find_first_of("_.@:")); // of "pt_BR.UTF-8" or "pt_BR:pt:en"
}

} // namespace engine
