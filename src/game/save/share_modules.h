#pragma once

#include "game/save/load_module.h"
#include "game/save/save_module.h"

namespace game {

class ProjectShareEntity;

class ShareSaveModuleBase : public SaveModuleBase {
public:
    bool Save() override;

protected:
    explicit ShareSaveModuleBase(std::string fileName)
        : m_FileName(std::move(fileName)) {}

private:
    std::string m_FileName;
};

// Writes the part of a world that an entity marks. What it wrote can be left out of the world's own save afterwards: see
// `ReleaseSaveModule`.
class ProjectShareSaveModule final : public ShareSaveModuleBase {
public:
    explicit ProjectShareSaveModule(ProjectShareEntity& entity);
    SaveData BuildData() override;
    std::optional<DynamicObjectSaveData> SaveDynamicObject(DynamicObject& dynamicObject) override;
    std::optional<ObjectsStatesSaveData> SaveStaticObject(StaticObject& staticObject) override;

    std::vector<Ref<DynamicObject>> GetDynamicObjects() const;
    std::vector<Ref<StaticObject>> GetStaticObjects() const;
    const std::set<const DynamicObject*>& GetSavedDynamicObjects() const { return m_SavedDynamicObjects; }
    const std::set<const StaticObject*>& GetSavedStaticObjects() const { return m_SavedStaticObjects; }

private:
    Ref<ProjectShareEntity> m_Entity;
    std::set<const DynamicObject*> m_SavedDynamicObjects;
    std::set<const StaticObject*> m_SavedStaticObjects;
};

class ShareLoadModuleBase : public LoadModuleBase {
public:
    using LoadModuleBase::Load;
    LoadResult Load() override;
    // An object that is there already is moved in place of making a second one.
    SceneObject* CreateObject(const DynamicObjectSaveData& record) override;

protected:
    explicit ShareLoadModuleBase(std::string fileName)
        : m_FileName(std::move(fileName)) {}

private:
    std::string m_FileName;
};

class ProjectShareLoadModule final : public ShareLoadModuleBase {
public:
    explicit ProjectShareLoadModule(std::string name)
        : ShareLoadModuleBase(std::move(name)) {}
};

} // namespace game
