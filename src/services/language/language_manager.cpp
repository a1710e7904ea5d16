/*
 * Fills one table, from language name and key to text, and answers lookups from it. JSON and CSV
 * files both end in `Load_JsonFileEntity`, which overwrites what is there, while a downloaded
 * table is first read apart and then merged without replacing anything. A change of language
 * stores the new value before it notifies the localized components, because they read it back
 * through this manager.
 */
#include "services/language/language_manager.h"

#include "engine/data/document.h"
#include "engine/data/resources.h"
#include "engine/objects/component_class.h"
#include "engine/objects/world.h"
#include "library/core/log.h"
#include "services/console/dev_console.h"
#include "services/language/language_files.h"
#include "services/language/localized.h"

namespace services {

namespace {

using Entry = LanguageDataEntity_JsonFile;

// In the order of `supportedLanguages`.
constexpr std::array Columns = {&Entry::English,    &Entry::Arabic,     &Entry::French,    &Entry::German,
                                &Entry::Italian,    &Entry::Portuguese, &Entry::Russian,   &Entry::Spanish,
                                &Entry::Lithuanian, &Entry::Danish,     &Entry::Norwegian, &Entry::Swedish,
                                &Entry::Turkish,    &Entry::Indonesian};
// Compares the lengths only. A new language needs the same position in both lists: two swapped
// columns would still compile, and file French texts under Arabic.
static_assert(Columns.size() == LanguageManager::supportedLanguages.size());

std::optional<LanguageData_JsonFile> ReadJsonFile(std::string text) {
    try {
        Json json(std::move(text));
        // JSON of another shape is turned down here, before the transfer, so that the caller can
        // tell it from a table without entries.
        if (!json.Root()["Languages"].Is(JsonKind::List)) return {};
        LanguageData_JsonFile file;
        DocumentReader reader(json.Root());
        Transfer(reader, file);
        return file;
    } catch (const FormatError&) {
        return {};
    }
}

} // namespace

void LanguageManager::CreationStep() {
    InstanceSceneBehaviour::CreationStep();
    // May be Unknown. Lookups then normally find nothing under that name and go on to English.
    m_Language = PreferredLanguage();
    LoadLanguage();
    for (SystemLanguage language : supportedLanguages)
        DevConsole::Instance().CreateButton(ToText(language), "Change Language",
                                            [self = Ref(this), language] { self->ChangeLanguage(language, true); });
}

std::string LanguageManager::GetTextValue(const std::string& key, SystemLanguage& language) const {
    for (SystemLanguage candidate : {m_Language, m_DefaultLanguage}) {
        language = candidate;
        if (auto found = m_Keys.find({ToText(language), key}); found != m_Keys.end()) return found->second;
    }
    return "???" + key;
}

void LanguageManager::ChangeLanguage(SystemLanguage language, bool load) {
    // Reloading doesn't empty the table: keys from `AddNewKeys` stay, unless a file has the same
    // language and key.
    if (load) LoadLanguage();
    m_Language = language;
    World::ForEach<LocalizedSceneBehavior>(true, [](LocalizedSceneBehavior& localized) { localized.Translate(); });
}

void LanguageManager::ChangeLanguage() {
    // Counts from the start of the list, not from the current language: the first call gives
    // English, the second Arabic, and the fifteenth English again.
    ChangeLanguage(supportedLanguages[m_LanguageTest++ % supportedLanguages.size()], true);
    Log::Debug(m_Language);
}

void LanguageManager::LoadLanguageStatic(Table& keys) {
    for (const Resources::TextFile& file : Resources::LoadTexts("Language")) {
        // Each file is offered to both readers, whatever its name, and is an error only if both
        // refuse it.
        bool isJson = Load_JsonFile(file.text, false, keys);
        bool isCsv = Load_CsvFile(file.text, keys);
        if (!isJson && !isCsv) Log::Error("Could not load a language file: " + file.name + " ");
    }
}

bool LanguageManager::Load_JsonFile(const std::string& json, bool encoded, Table& keys) {
    auto file = ReadJsonFile(encoded ? UnescapeUrl(json) : json);
    if (!file) return false;
    for (const Entry& entry : file->Languages) {
        if (entry.Key.empty()) continue;
        for (size_t i = 0; i < Columns.size(); i++)
            Load_JsonFileEntity(ToText(supportedLanguages[i]), entry.Key, entry.*Columns[i], keys);
    }
    return true;
}

bool LanguageManager::Load_CsvFile(std::string_view text, Table& keys) {
    auto rows = ParseCsv(text);
    for (size_t i = 0; i < rows.size(); i++) {
        if (rows[i].size() < 2) return false;
        // Row 0 is the heading. With "Key,French" above "Menu.Play,Jouer", this stores "Jouer"
        // under French and "Menu.Play".
        if (i > 0) Load_JsonFileEntity(rows[0][1], rows[i][0], rows[i][1], keys);
    }
    return !rows.empty();
}

void LanguageManager::AddNewKeys(const std::string& json) {
    Table added;
    if (!Load_JsonFile(json, false, added)) Log::Error("Could not load a downloaded language table");
    // English decides whether a key is known. If it has an English text, its downloaded texts in
    // all other languages are dropped too.
    std::erase_if(added, [this](const auto& text) {
        return m_Keys.contains({ToText(m_DefaultLanguage), text.first.second});
    });
    // `merge` keeps the present entry where both tables have one, so a key known only in French
    // keeps its French text and gains the other languages.
    m_Keys.merge(added);
}

void LanguageManager::Load_JsonFileEntity(const std::string& language, const std::string& key, const std::string& text,
                                          Table& keys) {
    // A stored empty text would count as found and leave a label blank, instead of letting the
    // lookup go on to English.
    if (!text.empty()) keys[{language, key}] = text;
}

COMPONENTS(LanguageManager)

} // namespace services
