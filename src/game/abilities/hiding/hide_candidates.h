#pragma once

#include "game/world/objects/interactable_object.h"
#include "game/world/objects/save_hooks.h"

namespace engine {
class GroundCollider;
}

namespace game {

enum class HideState : int32_t {
    Undefined,
    Normal,
    NoPhysics, // visible, but nothing touches it or lands on it
    NoVisual,  // parked by the HiddenObjectsManager
};
ENUM_NAMES(HideState, Undefined, Normal, NoPhysics, NoVisual)

// A group of objects that are hidden together, such as the inside of a cupboard. While the world is loaded or saved the
// group stays in place, because saves find objects by their paths.
class HideCandidates final : public InteractableObject, public IPostLoad, public IPreSave, public IPostSave {
public:
    void SetState(HideState state);
    void PostLoad() override;
    void PreSave() override;
    void PostSave() override { SetState(m_PrevState); }
    void Fields(FieldList&) override;

private:
    Refs<SceneObject> Transforms;          // parked in NoVisual
    Refs<GroundCollider> m_Colliders;      // enabled only in Normal
    Refs<SceneObject> m_PhysicsTransforms; // never parked; their bodies are enabled only in Normal
    bool m_Loading = true;
    HideState m_State = HideState::Normal;
    HideState m_PrevState = HideState::Normal; // before the save
};

} // namespace game
