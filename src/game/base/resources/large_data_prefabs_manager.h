#pragma once

#include "library/core/instance_scene_behaviour.h"

#include <map>
#include <string>

namespace game {

// Large parts of the GUI that are created when a state needs them.
class LargeDataPrefabsManager final : public InstanceSceneBehaviour<LargeDataPrefabsManager> {
public:
    // Replaces any object of the same name. `destinationPath` is looked up in the loaded scenes.
    SceneObject* Load(const std::string& name, const std::string& destinationPath);
    SceneObject* Load(const std::string& name, Ref<SceneObject> destination);
    void Unload(const std::string& name);

private:
    std::map<std::string, Ref<SceneObject>> m_Objects;
};

} // namespace game
