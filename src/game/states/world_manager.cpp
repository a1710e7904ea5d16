#include "game/states/world_manager.h"

#include "engine/objects/world.h"
#include "game/frame/guarded.h"
#include "game/objects/save_hooks.h"

namespace game {

std::shared_ptr<WorldLoadAsyncResult> WorldManager::SetWorld(const std::string& world) {
    Misc::RunAll<IDispose>([](IDispose& one) { Guarded([&one] { one.Dispose(); }); });
    if (Scene* scene = World::FindScene(m_WorldName); scene && !m_WorldName.empty()) World::UnloadScene(*scene);
    m_WorldName = world;
    auto result = std::make_shared<WorldLoadAsyncResult>();
    if (!world.empty()) result->SetAsync(SceneLoads::Start(world, true));
    return result;
}

} // namespace game
