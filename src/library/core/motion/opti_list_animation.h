#pragma once

#include "library/core/motion/opti_animation_base.h"

#include <string>
#include <vector>

namespace engine {
class Clip;
}

namespace library {

// Holds the clip of a template "Animations/<folder>/<name>", by which the clip is looked up.
class OptiListAnimationBrefab : public Component {
public:
    Ref<engine::Clip> Clip;
    void Fields(FieldList& list) override;
};

// Cross-fades between named clips, and disables the `ClipPlayer` when only a still pose is left.
class OptiListAnimation : public OptiAnimationBase {
public:
    std::string m_InitialAnimation; // empty: no initial clip
    std::string m_FolderName;

    // Ignores a name that isn't in the folder. Playing the current clip again cross-fades to its start.
    void Play(const std::string& clipName);
    // Returns null if there is no such clip.
    Ref<Clip> GetClip(const std::string& clipName) const;

    void CreationStep() override;
    void EnableStep() override;
    void DisableStep() override;
    void Fields(FieldList& list) override;

private:
    Routine UpdateMethod();
    template <class Test>
    void RemoveOlder(Test&& test);

    std::vector<std::string> m_Clips; // names in the ClipPlayer; the last plays or fades in, the others fade out
};

} // namespace library
