#pragma once

#include "library/core/instance_scene_behaviour.h"

#include <filesystem>
#include <memory>
#include <string>

namespace game {

// Texts by key that outlive the program.
class RegistryTypeBase {
public:
    virtual ~RegistryTypeBase() = default;
    // False, and logged, when it could not be stored; what was there before then stays.
    virtual bool Save(const std::string& key, const std::string& data) = 0;
    virtual std::string Load(const std::string& key) = 0; // "" when there is none
    virtual void Remove(const std::string& key) = 0;
    virtual bool Exist(const std::string& key) = 0;
};

// Each key in a file of its own in the data folder, written as a whole or not at all.
class PersistentRegistryType final : public RegistryTypeBase {
public:
    bool Save(const std::string& key, const std::string& data) override;
    std::string Load(const std::string& key) override;
    void Remove(const std::string& key) override;
    bool Exist(const std::string& key) override;

    // Out of the way of saves and resets, but there for whoever wants to mend it.
    void SetAside(const std::string& key);
    // Empty for a key that isn't a plain name.
    static std::filesystem::path FileOf(const std::string& key);
};

class RegistryManager final : public InstanceSceneBehaviour<RegistryManager> {
public:
    static constexpr int Order = -100;

    PersistentRegistryType& Registry() { return m_Registry; }

private:
    PersistentRegistryType m_Registry;
};

} // namespace game
