#pragma once

#include "game/saves/save_data.h"
#include "layers.h"

#include <optional>
#include <set>

namespace game {

class DynamicObject;
class ObjectBase;
class StaticObject;

// Reports one item that could not be saved or loaded; the rest continues.
void ReportSaveLoad(const char* kind, const std::string& name, const std::string& object = {},
                    const std::string& message = {});

// Builds the document of a world and stores it.
class SaveModuleBase {
public:
    virtual ~SaveModuleBase() = default;
    // Returns false if the document could not be stored.
    virtual bool Save() = 0;
    virtual SaveData BuildData();
    virtual std::optional<DynamicObjectSaveData> SaveDynamicObject(DynamicObject& dynamicObject);
    virtual std::optional<ObjectsStatesSaveData> SaveStaticObject(StaticObject& staticObject);
    virtual std::optional<ObjectsStatesSaveData> SaveObjectStates(ObjectBase& objectRoot);

protected:
    void AddDynamicObjects(SaveData& data, const std::vector<Ref<DynamicObject>>& objects);
    void AddStaticObjects(SaveData& data, const std::vector<Ref<StaticObject>>& objects);
};

class ReleaseSaveModule final : public SaveModuleBase {
public:
    explicit ReleaseSaveModule(std::string world)
        : m_World(std::move(world)) {}
    bool Save() override;
    std::optional<DynamicObjectSaveData> SaveDynamicObject(DynamicObject& dynamicObject) override;
    std::optional<ObjectsStatesSaveData> SaveStaticObject(StaticObject& staticObject) override;

    std::set<const DynamicObject*> m_SkipDynamicObjects; // saved elsewhere
    std::set<const StaticObject*> m_SkipStaticObjects;

private:
    std::string m_World;
};

// Writes the start of a world that has no save, as readable text, for content authors.
class DefaultSaveModule final : public SaveModuleBase {
public:
    explicit DefaultSaveModule(std::string world)
        : m_World(std::move(world)) {}
    bool Save() override;

private:
    std::string m_World;
};

} // namespace game
