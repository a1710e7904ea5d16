#pragma once

#include "layers.h"

#include <string>

namespace game {

// For components that keep state outside the world's save, and must drop it when a new world begins.
class IPreDefaultLoad {
public:
    virtual ~IPreDefaultLoad() = default;
    virtual void PreDefaultLoad() = 0;
};

// Saves or loads one world, with everything that must happen around it. One failing component, or a document that can't
// be read, never costs more than itself.
class SaveLoadRoutineBase {
public:
    virtual ~SaveLoadRoutineBase() = default;
    virtual bool Load() { return false; }
    virtual void Save() {}

    // Deletes every save but the persistent ones.
    static void ResetSaves();
    static bool HasSaves();
    // Does so when a world was saved by a program of another version.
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

// For those who furnish the hospital.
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
