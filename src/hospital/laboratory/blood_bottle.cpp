#include "hospital/laboratory/blood_bottle.h"

#include "engine/basics/time.h"
#include "game/characters/body/character.h"
#include "game/characters/health/character_virus_infection_manager.h"
#include "game/world/physics/physics_body.h"
#include "game/world/snap/snapper.h"

namespace hospital {

FIELDS(BloodBottle, LiquidContainerVisual, m_Colliders)

// ---- BloodBottle

void BloodBottle::SetBloodSource(const Character& characterGivingBlood) {
    CharacterVirusInfectionManager* health = characterGivingBlood.VirusManager();
    m_CurrentVirus = health ? health->GetInfectionMask() : VirusType::None;
}

void BloodBottle::StartFill(float duration) {
    m_Opened = true;
    m_Fill.Stop();
    m_Fill = StartRoutine(FillOver(duration));
}

Routine BloodBottle::FillOver(float duration) {
    for (float elapsed = 0; elapsed < duration;) {
        elapsed += Time::Delta();
        Fill(static_cast<int>(Clamp01(elapsed / duration) * Full), m_LiquidColor);
        co_yield NextFrame;
    }
    m_Opened = false;
}

void BloodBottle::EndFill() {
    m_Fill.Stop();
    m_Opened = false;
    FillBottle();
}

void BloodBottle::EnableColliders(bool value) {
    for (Ref<PhysicsBody> body : m_Colliders) body->EnableBy(value, "");
}

void BloodBottle::PreSave() {
    if (m_Opened) EndFill();
}

StatePtr BloodBottle::GetState() {
    auto state = std::make_shared<BloodBottleMicroSaveData>();
    static_cast<LiquidContainerMicroSaveData&>(*state) =
        dynamic_cast<LiquidContainerMicroSaveData&>(*LiquidContainerVisual::GetState());
    state->Virus = static_cast<int32_t>(m_CurrentVirus);
    return state;
}

bool BloodBottle::ApplyState(const StateMicroSaveData& data) {
    if (!LiquidContainerVisual::ApplyState(data)) return false;
    auto* state = dynamic_cast<const BloodBottleMicroSaveData*>(&data);
    m_CurrentVirus = state ? static_cast<VirusType>(state->Virus) & AllViruses : VirusType::None;
    return true;
}

// ---- the rack

bool BloodBottleRack::CanSnap(Snapper& snapper) {
    auto isSample = [](const Snapper* object) {
        auto* bottle = object ? object->Get<BloodBottle>() : nullptr;
        return bottle && bottle->GetLiquidFillRate() > 0;
    };
    auto samples = std::ranges::count_if(GetSnappedSnappers(), isSample);
    if (isSample(&snapper) && samples + 1 >= std::ssize(GetSnapTransforms())) return false;
    return BottomSnapperHolder::CanSnap(snapper);
}

bool BloodBottleSnapperHolderRefiller::IsStock(const BloodBottle& bottle) const {
    return ObjectRefiller::IsStock(bottle) && bottle.GetLiquidFillRate() == 0;
}

COMPONENTS(BloodBottle, BloodBottleRack, BloodBottleSnapperHolderRefiller)
RECORDS(BloodBottleMicroSaveData)

} // namespace hospital
