#include "services/language/system_language.h"

namespace services {

SystemLanguage LanguageOfCode(std::string_view code) {
    using enum SystemLanguage;
    static constexpr std::pair<std::string_view, SystemLanguage> Codes[] = {
        {"ar", Arabic},     {"da", Danish},    {"de", German},     {"en", English},
        {"es", Spanish},    {"fr", French},    {"id", Indonesian}, {"it", Italian},
        {"lt", Lithuanian}, {"nb", Norwegian}, {"nn", Norwegian},  {"no", Norwegian},
        {"pt", Portuguese}, {"ru", Russian},   {"sv", Swedish},    {"tr", Turkish}};
    for (auto [known, language] : Codes)
        if (known == code) return language;
    return Unknown;
}

} // namespace services
