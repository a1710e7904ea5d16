#pragma once

#include "game/saves/load_module.h"
#include "game/saves/save_module.h"
#include "library/core/instance_scene_behaviour.h"

namespace game {

// Marks a part of a world that is also kept in a file of its own.
class ProjectShareEntity final : public AdvancedSceneBehaviour {
public:
    bool IsPersistent() const { return m_Persistent; }
    const std::string& GetFileName() const { return m_FileName; }
    // Returns the part's active movable objects.
    std::vector<Ref<DynamicObject>> GetDynamicObjects() const;
    std::vector<Ref<StaticObject>> GetStaticObjects() const;
    void Fields(FieldList&) override;

private:
    std::string m_FileName;                  // a key of the registry
    Ref<SceneObject> m_DestinationTransform; // the part's root
    bool m_Persistent = false;               // survives a reset of the saves
};

// Lists the `ProjectShareEntity` components on its own object.
class ProjectShareSaveManager final : public InstanceSceneBehaviour<ProjectShareSaveManager> {
public:
    std::vector<ProjectShareEntity*> GetEntities() const { return Host().All<ProjectShareEntity>(In::Object); }
};

class ShareSaveModuleBase : public SaveModuleBase {
public:
    bool Save() override;

protected:
    explicit ShareSaveModuleBase(std::string fileName)
        : m_FileName(std::move(fileName)) {}
    std::string m_FileName;
};

// The objects that it has written can be left out of the world's own save: see `ReleaseSaveModule`.
class ProjectShareSaveModule final : public ShareSaveModuleBase {
public:
    explicit ProjectShareSaveModule(ProjectShareEntity& entity)
        : ShareSaveModuleBase(entity.GetFileName())
        , m_Entity(&entity) {}
    SaveData BuildData() override;
    std::optional<DynamicObjectSaveData> SaveDynamicObject(DynamicObject& dynamicObject) override;
    std::optional<ObjectsStatesSaveData> SaveStaticObject(StaticObject& staticObject) override;

    std::vector<Ref<DynamicObject>> GetDynamicObjects() const { return m_Entity->GetDynamicObjects(); }
    std::vector<Ref<StaticObject>> GetStaticObjects() const { return m_Entity->GetStaticObjects(); }
    const std::set<const DynamicObject*>& GetSavedDynamicObjects() const { return m_SavedDynamicObjects; }
    const std::set<const StaticObject*>& GetSavedStaticObjects() const { return m_SavedStaticObjects; }

private:
    Ref<ProjectShareEntity> m_Entity;
    std::set<const DynamicObject*> m_SavedDynamicObjects;
    std::set<const StaticObject*> m_SavedStaticObjects;
};

// Moves existing objects to their stored places, and creates the missing ones.
class ShareLoadModuleBase : public LoadModuleBase {
public:
    using LoadModuleBase::Load;
    LoadResult Load() override;
    SceneObject* CreateObject(const DynamicObjectSaveData& record) override;

protected:
    explicit ShareLoadModuleBase(std::string fileName)
        : m_FileName(std::move(fileName)) {}
    std::string m_FileName;
};

class ProjectShareLoadModule final : public ShareLoadModuleBase {
public:
    explicit ProjectShareLoadModule(std::string name)
        : ShareLoadModuleBase(std::move(name)) {}
};

} // namespace game
