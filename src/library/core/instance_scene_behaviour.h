#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace library {

// Base class of a component with one globally accessible instance, such as a manager:
//
//     class Floors : public InstanceSceneBehaviour<Floors> {...};
//     Floors::Instance->Show(2);
//
// The component created last becomes the instance. Overrides of these steps must call them first. Use `Base` to derive
// from another component class.
template <class T, class Base = AdvancedSceneBehaviour>
class InstanceSceneBehaviour : public Base {
public:
    static inline Ref<T> Instance;

    void CreationStep() override {
        Base::CreationStep();
        Instance = static_cast<T*>(this);
    }
    // Clears `Instance` only if it is this: on a reload the new instance is created before the old one is destroyed.
    void DestroyStep() override {
        if (Instance == static_cast<T*>(this)) Instance = nullptr;
        Base::DestroyStep();
    }
};

} // namespace library
