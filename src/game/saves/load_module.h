#pragma once

#include "engine/basics/ref.h"
#include "game/saves/save_data.h"
#include "layers.h"

#include <map>
#include <set>
#include <vector>

namespace game {

class InteractableObject;

enum class LoadResult : int32_t { JsonLoaded, JsonNotExist, Error };
enum class DynamicObjectBuildResult : int32_t { Ok, Error, ObjectNotFoundIsScene };

// Builds a world from its document. The whole document is parsed before the first object is created.
class LoadModuleBase {
public:
    virtual ~LoadModuleBase() = default;
    virtual LoadResult Load() = 0;
    virtual LoadResult Load(SaveData data);
    virtual void LoadDynamicObjectsWithoutStates(const SaveData& data);
    virtual DynamicObjectBuildResult LoadDynamicObject(const DynamicObjectSaveData& record);
    virtual DynamicObjectBuildResult SetupObject(const DynamicObjectSaveData& record, SceneObject& object,
                                                 SceneObject* parent);
    virtual SceneObject* CreateObject(const DynamicObjectSaveData& record);
    virtual void LoadSingleObjectStates(SceneObject& objectRoot, const std::vector<StateSaveData>& states);
    const SaveData& GetData() const { return m_Data; }

protected:
    LoadResult Load(const std::string& json);

private:
    struct Parent {
        DynamicObjectBuildResult result;
        Ref<SceneObject> object; // null: the scene's root
    };
    DynamicObjectBuildResult TryLoadDynamicObject(const DynamicObjectSaveData& record);
    Parent FindParent(const std::string& path);
    static Parent FindInObject(const std::string& path);
    void LoadObjectsStates(const std::vector<ObjectsStatesSaveData>& objects);
    // Adds the component that took the state to `restored`, whose components take no other.
    static void LoadState(SceneObject& root, SceneObject& target, const StateSaveData& state,
                          std::set<const InteractableObject*>& restored);

    std::map<std::string, Ref<SceneObject>> m_PathCache;
    SaveData m_Data;
};

class ReleaseLoadModule final : public LoadModuleBase {
public:
    explicit ReleaseLoadModule(std::string world)
        : m_World(std::move(world)) {}
    using LoadModuleBase::Load;
    LoadResult Load() override;

private:
    std::string m_World;
};

// Loads the start of a world that has no save: the newest text under "Save/" and the world's name.
class DefaultLoadModule final : public LoadModuleBase {
public:
    explicit DefaultLoadModule(std::string world)
        : m_World(std::move(world)) {}
    using LoadModuleBase::Load;
    LoadResult Load() override;

private:
    std::string m_World;
};

} // namespace game
