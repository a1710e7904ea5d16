#pragma once

#include "library/core/instance_scene_behaviour.h"
#include "services/language/system_language.h"

#include <array>
#include <map>
#include <string>

namespace services {

// Holds the texts of all files in `content/texts/Language`, and the current language, which starts as the system's.
// The files are read in the order of their names, so a later file can replace a text.
class LanguageManager final : public InstanceSceneBehaviour<LanguageManager> {
public:
    // From the language's name and the key to the text.
    using Table = std::map<std::pair<std::string, std::string>, std::string>;

    static constexpr std::array supportedLanguages = [] {
        using enum SystemLanguage;
        return std::array{English, Arabic,     French, German,    Italian, Portuguese, Russian,
                          Spanish, Lithuanian, Danish, Norwegian, Swedish, Turkish,    Indonesian};
    }();
    static constexpr SystemLanguage m_DefaultLanguage = SystemLanguage::English;

    SystemLanguage GetLanguage() const { return m_Language; }
    // Returns the text in the current language, else in English, else "???" and the key. `language` receives the
    // language that was looked up last.
    std::string GetTextValue(const std::string& key, SystemLanguage& language) const;
    // Translates every localized component again, inactive ones too. `load` reads the files again first.
    void ChangeLanguage(SystemLanguage language, bool load);
    // Changes to the next supported language, for trying them all.
    void ChangeLanguage();

    void LoadLanguage() { LoadLanguageStatic(m_Keys); }
    bool Load_JsonFile(const std::string& json, bool encoded) { return Load_JsonFile(json, encoded, m_Keys); }
    // Adds the texts of a downloaded language file, but never one for a key that the game has already.
    void AddNewKeys(const std::string& json);

    static void LoadLanguageStatic(Table& keys);
    // Both return false for a text of another format. `encoded` means that the whole text is URL-escaped.
    static bool Load_JsonFile(const std::string& json, bool encoded, Table& keys);
    // The first row names the language in its second cell; each further row holds a key and its text.
    static bool Load_CsvFile(std::string_view text, Table& keys);
    // Ignores an empty text.
    static void Load_JsonFileEntity(const std::string& language, const std::string& key, const std::string& text,
                                    Table& keys);

    void CreationStep() override;

private:
    size_t m_LanguageTest = 0; // calls of ChangeLanguage() so far
    SystemLanguage m_Language = m_DefaultLanguage;
    Table m_Keys;
};

} // namespace services
