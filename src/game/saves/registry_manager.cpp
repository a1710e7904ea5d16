/*
 * Keeps strings in files named after their keys, with a map in memory for changes that the disk
 * refused. Reads ask the map first, so a failed save or removal still looks done to the callers. A
 * later successful write or removal of the key clears its entry, and `RetryUnwritten` runs all the
 * entries again when the game quits.
 */
#include "game/saves/registry_manager.h"

#include "engine/data/files.h"
#include "engine/objects/component_class.h"
#include "library/core/log.h"

#include <set>

namespace game {

static constexpr std::string_view Prefix = "keychain-", Extension = ".dat";

std::filesystem::path PersistentRegistryType::FileOf(const std::string& key) {
    // The length of 3 is given because the list contains a null character, where the string would
    // otherwise end. Separators and ".." are refused so that a key can't lead out of the data
    // folder.
    bool isPlain =
        key.find_first_of(std::string("/\\\0", 3)) == std::string::npos && key.find("..") == std::string::npos;
    if (isPlain) return DataFolder() / std::string(Prefix).append(key).append(Extension);
    Log::Error("\"" + key + "\" can't be the name of a save");
    return {};
}

bool PersistentRegistryType::Save(const std::string& key, const std::string& data) {
    std::filesystem::path file = FileOf(key);
    if (file.empty()) return false;
    try {
        WriteFile(file, data);
        m_Unwritten.erase(key);
        return true;
    } catch (const std::exception& error) {
        Log::Error(error.what());
        m_Unwritten[key] = data;
        return false;
    }
}

std::string PersistentRegistryType::Load(const std::string& key) {
    // A removal that failed is kept as nullopt and reads like a missing key.
    if (auto kept = m_Unwritten.find(key); kept != m_Unwritten.end()) return kept->second.value_or("");
    std::filesystem::path file = FileOf(key);
    if (file.empty()) return "";
    auto text = ReadFile(file);
    if (!text && Exist(key)) SetAside(key); // or the next save would replace it
    return text.value_or("");
}

void PersistentRegistryType::Remove(const std::string& key) {
    std::error_code failure;
    std::filesystem::remove(FileOf(key), failure);
    m_Unwritten.erase(key);
    // Removing a file that doesn't exist sets no error, so a missing key counts as removed.
    if (!failure) return;
    Log::Debug(failure.message());
    m_Unwritten[key] = std::nullopt;
}

bool PersistentRegistryType::Exist(const std::string& key) {
    if (auto kept = m_Unwritten.find(key); kept != m_Unwritten.end()) return kept->second.has_value();
    std::error_code failure;
    return std::filesystem::exists(FileOf(key), failure);
}

std::vector<std::string> PersistentRegistryType::Keys() {
    std::set<std::string> keys;
    std::error_code failure;
    for (const auto& entry : std::filesystem::directory_iterator(DataFolder(), failure)) {
        std::string name = entry.path().stem();
        if (entry.is_regular_file(failure) && entry.path().extension() == Extension && name.starts_with(Prefix))
            keys.insert(name.substr(Prefix.size()));
    }
    for (const auto& [key, text] : m_Unwritten) keys.insert(key);
    // Drops the keys whose removal failed: their files are still found in the folder, but `Exist`
    // says no.
    std::erase_if(keys, [this](const std::string& key) { return !Exist(key); });
    return {keys.begin(), keys.end()};
}

void PersistentRegistryType::RetryUnwritten() {
    // `Save` and `Remove` change `m_Unwritten`, so the loop runs over the entries moved out of it.
    // Those that fail again are put back.
    for (const auto& [key, text] : std::exchange(m_Unwritten, {})) {
        if (text)
            Save(key, *text);
        else
            Remove(key);
    }
}

void PersistentRegistryType::SetAside(const std::string& key, const std::string& reason) {
    std::filesystem::path file = FileOf(key);
    // Qualified, because the member of the same name hides the engine's function.
    if (auto aside = engine::SetAside(file, reason))
        Log::Warning("the save is kept as " + aside->string());
    else
        Log::Error("can't set aside " + file.string());
}

void PersistentRegistryType::CopyAside(const std::string& key, const std::string& reason) {
    // Read through `Load`, so a text that is only in memory is the one copied.
    std::string text = Load(key);
    for (int number = 1;; number++) {
        std::filesystem::path aside = AsideName(FileOf(key), reason, number);
        std::error_code failure;
        if (!std::filesystem::exists(aside, failure)) {
            WriteFile(aside, text);
            return Log::Warning("a copy of the save is kept as " + aside.string());
        }
        // If copy 1 has another text and number 2 is free, the text goes to 2; if copy 1 has the
        // same text, nothing is written.
        if (ReadFile(aside) == text) return;
    }
}

COMPONENTS(RegistryManager)

} // namespace game
