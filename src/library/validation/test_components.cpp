// Components for a deliberately faulty scene, which shows that `validate` finds faults.

#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "library/validation/errors.h"

namespace library::Validation::Tests {

class TestCustomValidation final : public Component, public ICustomValidation {
public:
    CustomErrors Validate() const override {
        if (objects.size() > 3 && objects[3] && objects[3]->Name() == "aabb") return {};
        return {std::make_shared<CustomError>("Wrong name on 3rd object in array.", ErrorCategory::Critical_Test)};
    }
    void Fields(FieldList&) override;

private:
    std::vector<Ref<SceneObject>> objects;
};

class TestNonEmpty final : public Component {
public:
    void Fields(FieldList&) override;

private:
    std::vector<Ref<SceneObject>> objects;
};

class TestNoNull final : public Component {
public:
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> go;
};

FIELDS(TestCustomValidation, Component, objects)
FIELDS(TestNonEmpty, Component, NonEmpty(objects))
FIELDS(TestNoNull, Component, NonEmpty(go))

COMPONENTS(TestCustomValidation, TestNonEmpty, TestNoNull)

} // namespace library::Validation::Tests
