#pragma once

#include "library/core/motion/opti_animation_base.h"

#include <string>
#include <vector>

namespace engine {
class Clip;
}

namespace library {

// On a template "Animations/<folder>/<name>": the clip that has this name there.
class OptiListAnimationBrefab : public Component {
public:
    Ref<engine::Clip> Clip;
    void Fields(FieldList& list) override;
};

// Fades from one named clip into the next, and lets the player sleep when only a still pose is left.
class OptiListAnimation : public OptiAnimationBase {
public:
    std::string m_InitialAnimation; // none when empty
    std::string m_FolderName;

    // Nothing happens for a name that its folder doesn't have. The same clip again fades into its own beginning.
    void Play(const std::string& clipName);
    // Absent when there is none.
    Ref<Clip> GetClip(const std::string& clipName) const;

    void CreationStep() override;
    void EnableStep() override;
    void DisableStep() override;
    void Fields(FieldList& list) override;

private:
    Routine UpdateMethod();
    template <class Test>
    void RemoveOlder(Test&& test);

    std::vector<std::string> m_Clips; // what the player knows them by; the last plays or fades in, the others fade out
};

} // namespace library
