#pragma once

#include <string>
#include <vector>

namespace engine {

// Returns the codes of the user's languages, such as "en" or "pt", with the preferred one first. If the system names no
// language, the list is empty or holds "C". `--set language=ar` overrides it; a script gets "en" otherwise.
std::vector<std::string> SystemLanguageCodes();

} // namespace engine
