#pragma once

#include "engine/basics/enum_names.h"
#include "layers.h"

namespace services {

// Language files name a language as it is named here.
enum class SystemLanguage : int32_t {
    Arabic = 1,
    Danish = 8,
    English = 10,
    French = 14,
    German = 15,
    Indonesian = 20,
    Italian = 21,
    Lithuanian = 25,
    Norwegian = 26,
    Portuguese = 28,
    Russian = 30,
    Spanish = 34,
    Swedish = 35,
    Turkish = 37,
    Unknown = 43,
};
ENUM_NAMES(SystemLanguage, Arabic, Danish, English, French, German, Indonesian, Italian, Lithuanian, Norwegian,
           Portuguese, Russian, Spanish, Swedish, Turkish, Unknown)

// Returns the first of the user's languages that the game speaks, or Unknown.
SystemLanguage PreferredLanguage();

} // namespace services
