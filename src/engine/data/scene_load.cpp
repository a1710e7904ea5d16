/*
 * Queues scene loads and completes them one at a time, each within a single Step that reads the
 * file, makes the objects live and runs their first steps before it marks the load as done.
 */
#include "engine/data/scene_load.h"

#include "engine/basics/console.h"
#include "engine/data/resources.h"
#include "engine/data/scene_file.h"

#include <deque>

namespace engine {

static std::deque<std::shared_ptr<SceneLoad>> g_Loads;

std::shared_ptr<const SceneLoad> SceneLoads::Start(std::string_view name, bool takesNewObjects) {
    auto load = std::make_shared<SceneLoad>();
    load->m_Name = name;
    load->m_TakesNewObjects = takesNewObjects;
    if (Resources::FileOf("scenes", name))
        g_Loads.push_back(load);
    else
        Console::Write(Severity::Error, "there is no scene named " + load->m_Name);
    return load;
}

void SceneLoads::Step() {
    // Only the front load counts down: from 2, one call leaves 1 and returns, the next reaches 0
    // and loads.
    if (g_Loads.empty() || --g_Loads.front()->m_FramesLeft > 0) return;
    auto load = g_Loads.front();
    g_Loads.pop_front();
    std::vector<SceneObject*> objects = ReadSceneFile(*Resources::FileOf("scenes", load->m_Name));
    Scene& scene = World::AddScene(load->m_Name);
    if (load->m_TakesNewObjects) World::SetTargetScene(scene);
    World::MakeLive(objects, nullptr, &scene);
    World::RunFirstFrameSteps();
    load->m_Done = true;
}

} // namespace engine
