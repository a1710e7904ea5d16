#pragma once

#include "library/core/instance_scene_behaviour.h"

#include <string>
#include <vector>

namespace game {

class DynamicObject;
class StaticObject;

// Marks a part of a world that can be kept in a save of its own, a share file.
class ProjectShareEntity final : public Component {
public:
    bool IsPersistent() const { return m_Persistent; }
    const std::string& GetFileName() const { return m_FileName; }
    // The active ones on and below the root of the part.
    std::vector<Ref<DynamicObject>> GetDynamicObjects() const;
    std::vector<Ref<StaticObject>> GetStaticObjects() const;
    void Fields(FieldList&) override;

private:
    std::string m_FileName; // the registry's key
    Ref<SceneObject> m_DestinationTransform;
    bool m_Persistent = false; // outlives a reset
};

// Stands beside the world's share entities.
class ProjectShareSaveManager final : public InstanceSceneBehaviour<ProjectShareSaveManager> {
public:
    std::vector<ProjectShareEntity*> GetEntities() const { return Host().All<ProjectShareEntity>(In::Object); }
};

} // namespace game
