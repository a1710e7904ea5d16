/*
 * Runs the dispenser and the instruments that react to being held or laid down. The dispenser
 * refills itself on loading and after each release, through the same CreateObject. The spray tool
 * starts its clip and mist on a press and ends both on release. The ear lamp's behaviour model
 * passes its resting state on to the lamp as the opposite light state.
 */
#include "hospital/desk/instruments.h"

#include "engine/motion/clip_player.h"
#include "engine/motion/particles.h"
#include "engine/objects/component_class.h"
#include "game/abilities/supplies/object_instance_creator.h"
#include "game/world/snap/snapper.h"
#include "library/core/motion/animation_exts.h"
#include "library/core/motion/opti_two_state_animation.h"

namespace hospital {

FIELDS(DeviceSnapperHolder, SnapperHolderAnySnapper, m_Creator, m_AnimationController, m_DispenseSoundPlayer)
FIELDS(MedicineTool, InteractableObject, _animation, _particleTransformRoot)
FIELDS(DoctorEarTool, InteractableObject, m_ActiveTransform)
FIELDS(DoctorEarToolBehaviourModel, StandardDynamicBehaviourModel, m_EarTool)

// ---- DeviceSnapperHolder

void DeviceSnapperHolder::PostLoad() {
    SnapperHolderAnySnapper::PostLoad();
    // A holder that already has an instrument at this point keeps it, because CreateObject returns
    // early.
    CreateObject();
    m_AnimationController->Play(true, true);
}

void DeviceSnapperHolder::Release(Snapper& snapper) {
    // The base must let go of the old instrument first, or CreateObject would still find it in the
    // holder and make no new one.
    SnapperHolderAnySnapper::Release(snapper);
    CreateObject();
    m_AnimationController->PlayFromStart();
    m_DispenseSoundPlayer.Play(&Host());
}

void DeviceSnapperHolder::CreateObject() {
    if (GetAnySnappedSnapper()) return;
    // If nothing usable is created, the holder simply stays empty.
    if (Snapper* device = ExpectCreated<Snapper>(m_Creator->CreateObject())) FastSnap(*device);
}

// ---- MedicineTool

void MedicineTool::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    if (_animation) _animation->Play();
    Spray(true);
}

void MedicineTool::ActionUp(Vector3 mousePosition) {
    InteractableObject::ActionUp(mousePosition);
    if (_animation) {
        _animation->Stop();
        _animation->Sample();
    }
    Spray(false);
}

// Switches the emission of the particle systems below the root and leaves the objects themselves
// active. Without a root it does nothing.
void MedicineTool::Spray(bool on) const {
    if (_particleTransformRoot)
        _particleTransformRoot->ForEach<Particles>(In::Below,
                                                   [on](Particles& mist) { Misc::EnableEmission(mist, on); });
}

// ---- the ear lamp

DoctorEarToolBehaviourModel::DoctorEarToolBehaviourModel() {
    Add("IdleGround", Creates<DoctorEarToolIdlePlacementModel>());
}

void DoctorEarToolBehaviourModel::SetResting(bool resting) const {
    if (m_EarTool) m_EarTool->SetLight(!resting);
}

COMPONENTS(DeviceSnapperHolder, MedicineTool, DoctorEarTool, DoctorEarToolBehaviourModel)

} // namespace hospital
