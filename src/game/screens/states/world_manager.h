#pragma once

#include "engine/data/scene_load.h"
#include "library/core/instance_scene_behaviour.h"

#include <memory>
#include <string>

namespace game {

class WorldLoadAsyncResult {
public:
    bool IsFinished() const { return m_Operation && m_Operation->Done(); }
    void SetAsync(std::shared_ptr<const SceneLoad> o) { m_Operation = std::move(o); }

private:
    std::shared_ptr<const SceneLoad> m_Operation; // null if no world was requested
};

// Keeps at most one world loaded. Objects created at the scene's root during play belong to it, and are unloaded with
// it.
class WorldManager final : public InstanceSceneBehaviour<WorldManager> {
public:
    // Loads the named world; "" only unloads the current one.
    std::shared_ptr<WorldLoadAsyncResult> SetWorld(const std::string& world);
    const std::string& GetWorld() const { return m_WorldName; }

private:
    std::string m_WorldName;
};

} // namespace game
