#pragma once

#include <string>

namespace engine {

// Returns the code of the user's preferred language, such as "en" or "pt". It is "" or "C" if the system names none.
// `--set language=ar` overrides it; a script gets "en" otherwise.
std::string SystemLanguageCode();

} // namespace engine
