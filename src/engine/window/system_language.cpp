#include "engine/window/system_language.h"

#include "engine/basics/settings.h"

#include <cstdlib>
#include <sstream>

namespace engine {

namespace {

// Returns the first of these environment variables that isn't empty, or "".
std::string FirstSet(std::initializer_list<const char*> variables) {
    for (const char* name : variables)
        if (const char* value = std::getenv(name); value && *value) return value;
    return "";
}

// Returns one locale, such as "pt_BR.UTF-8", or a list, such as "pt_BR:pt:en". The rules are gettext's, so that the
// game speaks the language of other programs.
std::string PreferredLocales() {
    std::string locale = FirstSet({"LC_ALL", "LC_MESSAGES", "LANG"});
    if (locale.empty() || locale == "C" || locale == "POSIX") return "";
    std::string list = FirstSet({"LANGUAGE"});
    return list.empty() ? locale : list;
}

} // namespace

std::vector<std::string> SystemLanguageCodes() {
    const std::string& set = Settings::Text("language");
    std::istringstream locales(set.empty() ? PreferredLocales() : set);
    std::vector<std::string> codes;
    for (std::string one; std::getline(locales, one, ':');) codes.push_back(one.substr(0, one.find_first_of("_.@")));
    return codes;
}

} // namespace engine
