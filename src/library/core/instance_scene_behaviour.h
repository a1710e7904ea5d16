#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace library {

// A component that everyone can reach, such as a manager of the game:
//
//     class Floors : public InstanceSceneBehaviour<Floors> {...};
//     Floors::Instance->Show(2);
//
// The one created last is it. What overrides these steps calls them first. `Base` is for those that are a component of
// some other kind besides.
template <class T, class Base = AdvancedSceneBehaviour>
class InstanceSceneBehaviour : public Base {
public:
    static inline Ref<T> Instance;

    void CreationStep() override {
        Base::CreationStep();
        Instance = static_cast<T*>(this);
    }
    // A reloaded world creates the new one before the old one goes.
    void DestroyStep() override {
        if (Instance == static_cast<T*>(this)) Instance = nullptr;
        Base::DestroyStep();
    }
};

} // namespace library
