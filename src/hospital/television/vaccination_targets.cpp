#include "hospital/television/vaccination_targets.h"

#include "engine/basics/time.h"
#include "engine/records/fields.h"
#include "library/core/random_picks.h"

namespace hospital {

FIELDS(VaccinationGameCharacter, AdvancedSceneBehaviour, m_Animator, m_ShieldAnimations)
FIELDS(VaccinationGameIcon, AdvancedSceneBehaviour, m_Unchecked, m_Checked)
FIELDS(VaccinationGameTarget, AdvancedSceneBehaviour, m_Icon, m_Character, m_HealDelay)
FIELDS(VaccinationGameTargetPool, AdvancedSceneBehaviour, m_SelectionPool, m_Positions)

void VaccinationGameCharacter::Heal() {
    for (Ref<ClipPlayer> shield : m_ShieldAnimations) shield->Host().SetActive(true);
    MakeSick(false);
}

void VaccinationGameCharacter::Reset() {
    for (Ref<ClipPlayer> shield : m_ShieldAnimations) {
        shield->Rewind();
        shield->Host().SetActive(false);
    }
    Host().SetActive(false);
}

void VaccinationGameIcon::SetChecked(bool checked) {
    m_Checked->SetActive(checked);
    m_Unchecked->SetActive(!checked);
}

// ---- VaccinationGameTarget

void VaccinationGameTarget::FrameStep() {
    if (m_ShieldTimer.Advance(Time::UnscaledDelta())) m_Character->Heal();
}

void VaccinationGameTarget::Toasting(bool inHole) {
    m_Busy = inHole;
    m_Character->MakeSick(inHole);
}

void VaccinationGameTarget::Heal() {
    m_Healed = m_Busy = true;
    m_Icon->Heal();
    m_ShieldTimer.Start(m_HealDelay);
}

void VaccinationGameTarget::Reset() {
    m_Healed = m_Busy = false;
    m_ShieldTimer.Cancel();
    m_Character->Reset();
    m_Icon->Reset();
}

// ---- VaccinationGameTargetPool

void VaccinationGameTargetPool::Fill() {
    std::vector<Ref<VaccinationGameTarget>> order;
    for (Ref<VaccinationGameTarget> target : m_SelectionPool) order.push_back(target);
    for (size_t i = 0; i < std::min(RoundSize, m_Positions.size()); i++) {
        int32_t drawn = Random::Game().Between(static_cast<int32_t>(i), static_cast<int32_t>(order.size()));
        std::swap(order.at(i), order.at(static_cast<size_t>(drawn)));
        order[i]->Host().SetActive(true);
        order[i]->Host().SetLocalPosition(m_Positions[i]->LocalPosition());
    }
}

VaccinationGameTarget* VaccinationGameTargetPool::GetRandom() const {
    std::vector<VaccinationGameTarget*> waiting;
    for (Ref<VaccinationGameTarget> target : m_SelectionPool)
        if (!target->IsBusy() && !target->IsHealed()) waiting.push_back(target.Get());
    return waiting.empty() ? nullptr : RandomItem(waiting);
}

size_t VaccinationGameTargetPool::HealedCount() const {
    auto isHealed = [](const Ref<VaccinationGameTarget>& target) { return target->IsHealed(); };
    return static_cast<size_t>(std::ranges::count_if(m_SelectionPool, isHealed));
}

void VaccinationGameTargetPool::Reset() {
    for (Ref<VaccinationGameTarget> target : m_SelectionPool) target->Reset();
}

COMPONENTS(VaccinationGameCharacter, VaccinationGameIcon, VaccinationGameTarget, VaccinationGameTargetPool)

} // namespace hospital
