#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace engine {

// A pending additive load of a scene from `content/scenes`. Loads run one after another, each taking the same number of
// frames on every machine. Once `Done` returns true, the scene's objects are created and enabled and their
// FirstFrameSteps have run.
class SceneLoad {
public:
    bool Done() const { return m_Done; }

private:
    friend class SceneLoads;
    std::string m_Name;
    bool m_TakesNewObjects = false;
    int m_FramesLeft = 2;
    bool m_Done = false;
};

class SceneLoads {
public:
    // Queues a load. An unknown name is logged and its load never completes. With `takesNewObjects`, the scene becomes
    // the target scene: new root objects belong to it and are unloaded with it.
    static std::shared_ptr<const SceneLoad> Start(std::string_view name, bool takesNewObjects = false);
    // Adds the next finished scene to the world. Called by the frame loop.
    static void Step();
};

} // namespace engine
