#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace engine {

// The loading of one scene from `content/scenes`, beside those that are there. Loads are worked off one after another,
// each in the same number of frames whatever the machine. When `Done` reads true, the scene's objects are created,
// enabled and have had their first-frame steps.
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
    // An unknown name is logged; its load is never done. With `takesNewObjects`, objects that are made at the top of
    // the scene from then on belong to this one, and go with it.
    static std::shared_ptr<const SceneLoad> Start(std::string_view name, bool takesNewObjects = false);
    // For the frame loop: puts the next finished scene in place.
    static void Step();
};

} // namespace engine
