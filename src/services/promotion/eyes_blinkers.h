#pragma once

#include "engine/objects/component.h"
#include "layers.h"

namespace services {

// Blinks by switching between two objects of a banner's artwork.
class EyesBlinker final : public Component {
public:
    void PhysicsStep() override;
    void Fields(FieldList&) override;

private:
    void NextFrame();

    Ref<SceneObject> _eyesOpen, _eyesClosed;
    bool _areEyesOpenedNow = false;
    float _time = 0; // seconds until the next frame
};

// Blinks by switching between the children of one object.
class EyesBlinker2 final : public Component {
public:
    void PhysicsStep() override;
    void Fields(FieldList&) override;

private:
    void NextFrame();

    Ref<SceneObject> _eyes; // its first child is the open eyes, its second the closed ones
    int32_t _frame = 0;
    float _time = 0; // seconds until the next frame
};

} // namespace services
