#pragma once

#include "game/abilities/holders/any_snapper_holder.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/placement/resting_look_placement_model.h"
#include "services/sound/audio_player.h"

namespace engine {
class ClipPlayer;
}
namespace library {
class OptiTwoStateAnimation;
}
namespace game {
class ObjectInstanceCreator;
}

// The doctor's instruments, and the flap in the wall that hands them out.
namespace hospital {

// Is never empty: when its instrument is taken, the flap shuts and opens on the next one.
class DeviceSnapperHolder final : public SnapperHolderAnySnapper {
public:
    void PostLoad() override;
    void Release(Snapper& snapper) override;
    // Fills the holder with the creator's next object, if it is empty.
    void CreateObject();
    void Fields(FieldList&) override;

private:
    Ref<ObjectInstanceCreator> m_Creator;
    Ref<OptiTwoStateAnimation> m_AnimationController; // the flap; on when open
    AudioPlayer m_DispenseSoundPlayer;
};

// Plays its clip and sprays while a finger holds it: the nose spray and the thermometer.
class MedicineTool final : public InteractableObject {
public:
    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionUp(Vector3 mousePosition) override;
    void Fields(FieldList&) override;

private:
    void Spray(bool on) const;

    Ref<ClipPlayer> _animation;              // optional
    Ref<SceneObject> _particleTransformRoot; // optional
};

// The ear lamp.
class DoctorEarTool final : public InteractableObject {
public:
    void SetLight(bool on) { m_ActiveTransform->SetActive(on); }
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_ActiveTransform; // the beam
};

// Keeps the ear lamp off while it lies on the ground or a surface, and on otherwise.
class DoctorEarToolBehaviourModel final : public StandardDynamicBehaviourModel {
public:
    DoctorEarToolBehaviourModel();
    DoctorEarTool* GetTool() const { return m_EarTool.Get(); }
    void SetResting(bool resting) const;
    void Fields(FieldList&) override;

private:
    Ref<DoctorEarTool> m_EarTool;
};

using DoctorEarToolIdlePlacementModel = RestingLookPlacementModel<DoctorEarToolBehaviourModel>;

} // namespace hospital
