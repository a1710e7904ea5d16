#include "game/characters/health/vaccine_bottle.h"

#include "engine/basics/time.h"
#include "engine/motion/particles.h"
#include "game/world/snap/snapper.h"
#include "library/core/motion/animation_exts.h"

namespace game {

FIELDS(VaccineBottle, LiquidContainerVisual, m_VirusProtectionType, m_Snapper, m_Particles, m_Colliders)
FIELDS(VaccineBoxSH, SnapperHolder, m_Particles)

// ---- VaccineBottle

void VaccineBottle::FirstFrameStep() {
    LiquidContainerVisual::FirstFrameStep();
    EnableParticles(!m_Snapper || !dynamic_cast<VaccineBoxSH*>(m_Snapper->GetSnapperHolder()));
}

void VaccineBottle::EnableParticles(bool value) {
    if (m_Particles) Misc::EnableEmission(*m_Particles, value && GetLiquidFillRate() > 0);
}

void VaccineBottle::EnableColliders(bool value) {
    for (Ref<PhysicsBody> body : m_Colliders) body->EnableBy(value, "");
}

void VaccineBottle::StartDrain(float duration) {
    EnableColliders(false);
    m_Opened = true;
    m_Drain.Stop();
    m_Drain = StartRoutine(Drain(duration));
}

Routine VaccineBottle::Drain(float duration) {
    for (float left = duration; left > 0;) {
        left = std::max(left - Time::Delta(), 0.0f);
        Fill(static_cast<int>(left / duration * Full), m_LiquidColor);
        co_yield NextFrame;
    }
}

void VaccineBottle::EndDrain() {
    m_Drain.Stop();
    m_Opened = false;
    Fill(0, m_LiquidColor);
    EnableParticles(false);
    EnableColliders(true);
}

void VaccineBottle::PreSave() {
    if (m_Opened) EndDrain();
}

// ---- VaccineBoxSH

void VaccineBoxSH::SnapSilent(Snapper& snapper) {
    SnapperHolder::SnapSilent(snapper);
    if (m_Particles) Misc::EnableEmission(*m_Particles, true);
    snapper.Run<VaccineBottle>([](VaccineBottle& bottle) { bottle.EnableParticles(false); });
}

void VaccineBoxSH::Release(Snapper& snapper) {
    SnapperHolder::Release(snapper);
    // A bottle that is thrown out is still on its spot.
    auto isAnother = [&snapper](Snapper* held) { return held && held != &snapper; };
    if (m_Particles) Misc::EnableEmission(*m_Particles, std::ranges::any_of(GetSnappedSnappers(), isAnother));
    snapper.Run<VaccineBottle>([](VaccineBottle& bottle) { bottle.EnableParticles(true); });
}

// ---- the cupboard

bool VaccineCellRefiller::IsStock(const VaccineBottle& bottle) const {
    return ObjectRefiller::IsStock(bottle) && bottle.GetLiquidFillRate() > 0;
}

SceneObject* VaccineCellRefiller::CreateNewObjectAt(Vector3 position) {
    SceneObject* object = ObjectRefiller::CreateNewObjectAt(position);
    if (auto* bottle = object ? object->Get<VaccineBottle>() : nullptr) bottle->FillBottle();
    return object;
}

bool LimitedPopulationVaccine::ViableForDeletion() const {
    auto* shelf = Get<VaccineCellRefiller>(In::Above);
    return !shelf || !shelf->IsStock(*Entity());
}

COMPONENTS(VaccineBottle, VaccineBoxSH, VaccineCellRefiller, LimitedPopulationVaccine)

} // namespace game
