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
    std::shared_ptr<const SceneLoad> m_Operation; // none when no world was asked for
};

// At most one world is loaded. What is made at the top of the scene during play belongs to it, and goes with it.
class WorldManager final : public InstanceSceneBehaviour<WorldManager> {
public:
    // "" only unloads.
    std::shared_ptr<WorldLoadAsyncResult> SetWorld(const std::string& world);
    const std::string& GetWorld() const { return m_WorldName; }

private:
    std::string m_WorldName;
};

} // namespace game
