#pragma once

#include "engine/records/fields.h"
#include "layers.h"

#include <string>
#include <string_view>
#include <vector>

namespace services {

// One text in all languages. An empty member falls back to English.
struct LanguageDataEntity_JsonFile {
    std::string Key, English, Arabic, French, German, Italian, Portuguese, Russian, Spanish, Lithuanian, Danish,
        Norwegian, Swedish, Turkish, Indonesian;
    RECORD(NoBase, Key, English, Arabic, French, German, Italian, Portuguese, Russian, Spanish, Lithuanian, Danish,
           Norwegian, Swedish, Turkish, Indonesian)
};

struct LanguageData_JsonFile {
    std::vector<LanguageDataEntity_JsonFile> Languages;
    RECORD(NoBase, Languages)
};

// Splits comma-separated text into rows of cells. Double quotes protect commas and line feeds, and two of them in a
// quoted stretch stand for one. The last row is dropped unless it ends with a line feed, a comma or a closing quote.
std::vector<std::vector<std::string>> ParseCsv(std::string_view text);

// Turns "%C3%A4" into its bytes and "+" into a space. A "%" without two hexadecimal digits stays.
std::string UnescapeUrl(std::string_view text);

} // namespace services
