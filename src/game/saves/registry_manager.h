#pragma once

#include "library/core/instance_scene_behaviour.h"

#include <filesystem>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

// Persistent strings, by key.
class RegistryTypeBase {
public:
    virtual ~RegistryTypeBase() = default;
    // Logs and returns false if the data could not be stored; the previous data is then kept.
    virtual bool Save(const std::string& key, const std::string& data) = 0;
    virtual std::string Load(const std::string& key) = 0; // "" for a missing key
    virtual void Remove(const std::string& key) = 0;
    virtual bool Exist(const std::string& key) = 0;
};

// Stores each key in its own file in the data folder, atomically. A change that can't be written (full disk, read-only
// folder) is kept in memory, and reads see it for the rest of the run.
class PersistentRegistryType final : public RegistryTypeBase {
public:
    bool Save(const std::string& key, const std::string& data) override;
    std::string Load(const std::string& key) override;
    void Remove(const std::string& key) override;
    bool Exist(const std::string& key) override;

    // Returns all keys that have a text, sorted.
    std::vector<std::string> Keys();
    // Tries again to write the changes that are only in memory.
    void RetryUnwritten();
    // Renames the file to "<key>.<reason>-<number>", so that saves and resets leave it alone and it can be recovered by
    // hand.
    void SetAside(const std::string& key, const std::string& reason = "unreadable");
    // Writes a copy under such a name, unless an earlier copy has the same text.
    void CopyAside(const std::string& key, const std::string& reason);
    // Returns an empty path for a key that isn't a plain name.
    static std::filesystem::path FileOf(const std::string& key);

private:
    std::map<std::string, std::optional<std::string>> m_Unwritten; // by key; nullopt for a failed removal
};

class RegistryManager final : public InstanceSceneBehaviour<RegistryManager> {
public:
    static constexpr int Order = -100;

    PersistentRegistryType& Registry() { return m_Registry; }
    void QuitStep() override { m_Registry.RetryUnwritten(); }

private:
    PersistentRegistryType m_Registry;
};

} // namespace game
