/*
 * Matches the user's language codes, in their order of preference, against the languages the game
 * has texts for.
 */
#include "services/language/system_language.h"

#include "engine/window/system_language.h"

namespace services {

SystemLanguage PreferredLanguage() {
    using enum SystemLanguage;
    static constexpr std::pair<std::string_view, SystemLanguage> Codes[] = {
        {"ar", Arabic},     {"da", Danish},    {"de", German},     {"en", English},
        {"es", Spanish},    {"fr", French},    {"id", Indonesian}, {"it", Italian},
        {"lt", Lithuanian}, {"nb", Norwegian}, {"nn", Norwegian},  {"no", Norwegian},
        {"pt", Portuguese}, {"ru", Russian},   {"sv", Swedish},    {"tr", Turkish}};
    // The user's order decides, not the table's: "pl", "fr", "en" gives French, although English
    // stands earlier in the table. Codes must match exactly.
    for (const std::string& code : SystemLanguageCodes())
        for (auto [known, language] : Codes)
            if (known == code) return language;
    return Unknown;
}

} // namespace services
