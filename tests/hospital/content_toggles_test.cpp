#include "engine/basics/console.h"
#include "engine/data/resources.h"
#include "engine/data/scene_file.h"
#include "engine/records/data_class.h"
#include "folders.h"
#include "library/interface/toggles/state_toggle_base.h"

#include <gtest/gtest.h>

namespace hospital {

namespace {

// Walks a component's fields, and sets every toggle among them to each of its states.
class ToggleSetter final : public RecordWalker {
public:
    int found = 0;

    void Visit(const SceneObject& root) {
        for (Component* component : root.Components()) {
            SCOPED_TRACE(root.Path());
            Record(component->GetClass().fields, component);
        }
        for (const SceneObject* child : root.Children()) Visit(*child);
    }

private:
    void Record(const FieldTable& table, void* record) override {
        if (!IsToggle(table)) {
            for (const Field& field : table.fields) field.ops->transfer(*this, field.In(record));
            return;
        }
        found++;
        auto& toggle = *static_cast<StateToggleBase<>*>(record);
        for (const auto& state : toggle.StateNames())
            EXPECT_NO_THROW(toggle.Test(state.displayName)) << state.displayName;
    }
    static bool IsToggle(const FieldTable& table) {
        const Field* elements = table.Find("_elements");
        return elements && *elements->ops->type == typeid(StateToggleElement::Elements);
    }
    void Shared(std::shared_ptr<Data>& data) override {
        if (data) Record(DataClassOf(*data).fields, data.get());
    }

    void Link(RefBase&, const LinkType&) override {}
};

// A missing value would throw only when a player reaches that state.
TEST(ContentToggles, HaveAValueForEachOfTheirStates) {
    ConsoleRecord console;
    Resources::Open({ContentFolder(), ContentFolder().parent_path() / "tools/workshop"});
    ToggleSetter setter;
    SceneObject& room = World::Create("Room"); // inactive, so that nothing in it begins to run
    room.SetActive(false);
    for (const std::string& path : Resources::List("templates"))
        setter.Visit(World::Copy(*Resources::LoadTemplate(path), &room));
    for (const std::string& path : Resources::List("scenes"))
        for (SceneObject* object : ReadSceneFile(*Resources::FileOf("scenes", path))) {
            setter.Visit(World::Copy(*object, &room));
            World::FreeTemplate(*object);
        }
    EXPECT_GT(setter.found, 0);
    EXPECT_EQ(console.Errors(), 0);
    World::Clear();
    Resources::Close();
}

} // namespace

} // namespace hospital
