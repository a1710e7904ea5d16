#include "engine/window/system_language.h"

#include <gtest/gtest.h>

#include <cstdlib>

namespace engine {

TEST(SystemLanguage, IsThatOfOtherPrograms) {
    struct {
        const char *languages, *all, *messages, *lang, *code;
    } cases[] = {
        {"", "", "", "", ""},
        {"", "", "", "de", "de"},
        {"", "", "", "pt_BR.UTF-8", "pt"},
        {"", "", "", "de@euro", "de"},
        {"", "", "fr_FR", "de_DE", "fr"},
        {"", "ar_EG", "fr_FR", "de_DE", "ar"},
        {"sv", "ar_EG", "fr_FR", "de_DE", "sv"},
        {"pt_BR:pt:en", "", "", "en_GB.UTF-8", "pt"},
        {"sv:de", "", "", "C.UTF-8", "sv"},
        {"sv", "C", "", "de_DE", ""},
        {"sv", "", "POSIX", "de_DE", ""},
        {"sv", "", "", "", ""},
    };
    for (const auto& row : cases) {
        setenv("LANGUAGE", row.languages, 1);
        setenv("LC_ALL", row.all, 1);
        setenv("LC_MESSAGES", row.messages, 1);
        setenv("LANG", row.lang, 1);
        EXPECT_EQ(SystemLanguageCode(), row.code)
            << row.languages << ", " << row.all << ", " << row.messages << ", " << row.lang;
    }
    for (const char* name : {"LANGUAGE", "LC_ALL", "LC_MESSAGES", "LANG"}) unsetenv(name);
}

} // namespace engine
