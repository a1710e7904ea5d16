#include "hospital/television/tv_game_block.h"

#include "library/core/random_picks.h"

namespace hospital {

namespace {

constexpr float GoneAt = 0.001f; // of the block's animation

} // namespace

FIELDS(TVGameVirus, AdvancedSceneBehaviour, m_Color, m_EyesDestroy, m_EyesIdle)
FIELDS(TVGameBlock, AdvancedSceneBehaviour, m_Viruses, m_Manager, m_Animator, m_Particles)

void TVGameVirus::CloseEyes(bool value) {
    m_EyesDestroy->SetActive(value);
    m_EyesIdle->SetActive(!value);
}

void TVGameBlock::FirstFrameStep() {
    m_Animator->AddEvent({[self = Ref(this)] { self->ShowOnly(nullptr); }, false, GoneAt});
}

void TVGameBlock::Spawn(bool silent) {
    Toggle(true, silent);
    m_CurrentVirus = RandomItem(m_Viruses);
    ShowOnly(m_CurrentVirus.Get());
    m_CurrentVirus->CloseEyes(false);
}

void TVGameBlock::Destroy(bool silent) {
    Toggle(false, silent);
    if (silent) return;
    m_Particles->Play();
    m_Manager->CheckWinCondition();
    if (m_CurrentVirus) m_CurrentVirus->CloseEyes(true);
    m_CurrentVirus = nullptr;
}

void TVGameBlock::ShowOnly(const TVGameVirus* shown) {
    for (Ref<TVGameVirus> virus : m_Viruses) virus->Host().SetActive(virus.Get() == shown);
}

COMPONENTS(TVGameVirus, TVGameBlock)

} // namespace hospital
