#include "game/world/save/registry_manager.h"

#include "engine/data/files.h"
#include "engine/objects/component_class.h"
#include "library/core/log.h"

namespace game {

static constexpr const char* g_Ending = ".dat";

std::filesystem::path PersistentRegistryType::FileOf(const std::string& key) {
    bool isPlain =
        key.find_first_of(std::string("/\\\0", 3)) == std::string::npos && key.find("..") == std::string::npos;
    if (isPlain) return DataFolder() / ("keychain-" + key + g_Ending);
    Log::Error("\"" + key + "\" can't be the name of a save");
    return {};
}

bool PersistentRegistryType::Save(const std::string& key, const std::string& data) {
    std::filesystem::path file = FileOf(key);
    if (file.empty()) return false;
    try {
        WriteFile(file, data);
        return true;
    } catch (const std::exception& error) {
        Log::Error(error.what());
        return false;
    }
}

std::string PersistentRegistryType::Load(const std::string& key) {
    std::filesystem::path file = FileOf(key);
    if (file.empty()) return "";
    auto text = ReadFile(file);
    if (!text && Exist(key)) SetAside(key); // or the next save would replace it
    return text.value_or("");
}

void PersistentRegistryType::Remove(const std::string& key) {
    std::error_code failure;
    std::filesystem::remove(FileOf(key), failure);
    if (failure) Log::Debug(failure.message());
}

bool PersistentRegistryType::Exist(const std::string& key) {
    std::error_code failure;
    return std::filesystem::exists(FileOf(key), failure);
}

void PersistentRegistryType::SetAside(const std::string& key) {
    std::filesystem::path file = FileOf(key), aside;
    std::error_code failure;
    for (int i = 1; aside.empty() || std::filesystem::exists(aside, failure); i++)
        aside = file.parent_path() / (file.stem().string() + ".unreadable-" + std::to_string(i));
    std::filesystem::rename(file, aside, failure);
    Log::Error(failure ? "can't set aside " + file.string() : "an unreadable save is kept as " + aside.string());
}

COMPONENTS(RegistryManager)

} // namespace game
