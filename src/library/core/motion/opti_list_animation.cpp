/*
 * Loads clips by name and fades from one to the next. Each Play adds the clip to the player under
 * a fresh name and appends that name to m_Clips, so the last entry is the current one.
 * UpdateMethod then removes clips whose fade is over, and turns the player off if the remaining
 * clip is a still pose. Enabling the object restarts the current clip without a fade.
 */
#include "library/core/motion/opti_list_animation.h"

#include "engine/data/resources.h"
#include "engine/motion/clip_player.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"

namespace library {

FIELDS(OptiListAnimationBrefab, Component, Clip)
FIELDS(OptiListAnimation, OptiAnimationBase, m_InitialAnimation, m_FolderName)

static constexpr float FadeSeconds = 0.4f;
static constexpr float StillSeconds = 0.0001f; // a clip shorter than this is a pose

void OptiListAnimation::CreationStep() {
    if (!m_InitialAnimation.empty()) Play(m_InitialAnimation);
}

Ref<Clip> OptiListAnimation::GetClip(const std::string& clipName) const {
    // A missing template, a template without the component and an empty clip reference all end in
    // null, which Play ignores.
    Ref<SceneObject> carrier = Resources::LoadTemplate("Animations/" + m_FolderName + "/" + clipName);
    auto* found = carrier ? carrier->Get<OptiListAnimationBrefab>() : nullptr;
    return found ? found->Clip : nullptr;
}

// Removes the clips that pass the test, except the newest.
template <class Test>
void OptiListAnimation::RemoveOlder(Test&& test) {
    if (m_Clips.empty()) return;
    // A copy, because erase_if moves the strings within the list while the test still compares
    // against this name.
    std::string newest = m_Clips.back();
    std::erase_if(m_Clips, [&](const std::string& name) {
        if (name == newest || !test(name)) return false;
        // The player and m_Clips must lose the name together, since UpdateMethod looks up the
        // state of every listed name.
        m_Animation->Remove(name);
        return true;
    });
}

void OptiListAnimation::Play(const std::string& clipName) {
    Ref<Clip> clip = GetClip(clipName);
    if (!clip) return;
    if (!m_Animation->Enabled() && !m_Clips.empty()) { // fades from the pose held while disabled
        m_Animation->Stop();
        m_Animation->Play(m_Clips.back());
    }
    m_Animation->SetEnabled(true);
    // The number gives each play its own state, so a clip can fade into a second copy of itself.
    m_Clips.push_back(clipName + std::to_string(NextHashCode()));
    m_Animation->Add(*clip, m_Clips.back());
    m_Animation->CrossFade(m_Clips.back(), FadeSeconds);
    // Stops the routine of the previous play, so that only one trims the list.
    StopRoutines();
    // An inactive object shows no fade, so the older clips are dropped at once and EnableStep
    // later starts the newest.
    if (Host().Active())
        StartRoutine(UpdateMethod());
    else
        RemoveOlder([](const std::string&) { return true; });
}

void OptiListAnimation::EnableStep() {
    if (m_Clips.empty()) return;
    // An interrupted fade isn't resumed: only its target is kept, and it plays from the start.
    RemoveOlder([](const std::string&) { return true; });
    m_Animation->SetEnabled(true);
    m_Animation->Stop();
    m_Animation->Play(m_Clips.back());
    StopRoutines();
    StartRoutine(UpdateMethod());
}

void OptiListAnimation::DisableStep() {
    if (m_Animation) m_Animation->SetEnabled(false);
}

Routine OptiListAnimation::UpdateMethod() {
    for (;;) {
        // A clip that has faded out is no longer enabled in the player, which marks it for
        // removal.
        RemoveOlder([this](const std::string& name) { return !m_Animation->State(name)->Enabled(); });
        if (m_Clips.size() < 2) break;
        co_yield NextFrame;
    }
    // A clip with movement needs the player to stay enabled.
    if (m_Animation->State(m_Clips.back())->Length() >= StillSeconds) co_return;
    // Applies the remaining clip's pose on its own before the player stops, so that no trace of
    // the fade is held.
    m_Animation->Sample();
    m_Animation->SetEnabled(false);
}

COMPONENTS(OptiListAnimation, OptiListAnimationBrefab)

} // namespace library
