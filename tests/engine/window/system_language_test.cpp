#include "engine/window/system_language.h"

#include "environment.h"

#include <gtest/gtest.h>

namespace engine {

TEST(SystemLanguage, IsThatOfOtherPrograms) {
    struct {
        const char *languages, *all, *messages, *lang;
        std::vector<std::string> codes;
    } cases[] = {
        {"", "", "", "", {}},
        {"", "", "", "de", {"de"}},
        {"", "", "", "pt_BR.UTF-8", {"pt"}},
        {"", "", "", "de@euro", {"de"}},
        {"", "", "fr_FR", "de_DE", {"fr"}},
        {"", "ar_EG", "fr_FR", "de_DE", {"ar"}},
        {"sv", "ar_EG", "fr_FR", "de_DE", {"sv"}},
        {"pt_BR:es:en", "", "", "en_GB.UTF-8", {"pt", "es", "en"}},
        {"sv:de", "", "", "C.UTF-8", {"sv", "de"}},
        {"sv", "C", "", "de_DE", {}},
        {"sv", "", "POSIX", "de_DE", {}},
        {"sv", "", "", "", {}},
    };
    for (const auto& row : cases) {
        TemporaryVariable languages("LANGUAGE", row.languages), all("LC_ALL", row.all),
            messages("LC_MESSAGES", row.messages), lang("LANG", row.lang);
        EXPECT_EQ(SystemLanguageCodes(), row.codes)
            << row.languages << ", " << row.all << ", " << row.messages << ", " << row.lang;
    }
}

} // namespace engine
