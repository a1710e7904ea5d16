#pragma once

#include "layers.h"

#include <string>

namespace game {

// Saves or loads one world, with the steps before and after. A failing component or an unreadable document loses only
// its own data.
class SaveLoadRoutineBase {
public:
    virtual ~SaveLoadRoutineBase() = default;
    virtual bool Load() { return false; }
    virtual void Save() {}

    // Deletes every save but the persistent ones.
    static void ResetSaves();
    static bool HasSaves();
    // Resets the saves if a world was saved by another version of the program.
    static void ResetSavesByVersion(const std::string& version);

protected:
    void PreLoad();
    void PostLoad();
    void PreSave();
    void PostSave();
};

class ReleaseSaveLoadRoutine final : public SaveLoadRoutineBase {
public:
    explicit ReleaseSaveLoadRoutine(std::string world)
        : m_World(std::move(world)) {}
    bool Load() override;
    void Save() override;

private:
    std::string m_World;
};

// Saves and loads the default world, for content authors.
class DefaultSaveLoadRoutine final : public SaveLoadRoutineBase {
public:
    explicit DefaultSaveLoadRoutine(std::string world)
        : m_World(std::move(world)) {}
    bool Load() override;
    void Save() override;

private:
    std::string m_World;
};

} // namespace game
