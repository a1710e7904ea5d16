#include "hospital/laboratory/virus_lab_multiplier.h"

#include "engine/motion/clip_player.h"
#include "engine/objects/component_class.h"
#include "game/world/registry/project_misc.h"
#include "library/core/log.h"
#include "services/analytics/analytics.h"

namespace hospital {
namespace {

constexpr const char* IdleClip = "MultiplyIdleAnimation";
constexpr const char* WorkClip = "MultiplyAnimation";
constexpr float NewbornScale = 0.3f; // the snap grows it to full size

} // namespace

FIELDS(VirusLabMultiplier, VirusSnapperHolder, m_Animation, m_ExplosionPosition, m_ChangeSoundPlayer,
       m_FinishSoundPlayer, m_LoopSoundPlayer)
OPERATIONS(VirusLabMultiplier, VirusSnapperHolder, OnStart, OnFinish)

void VirusLabMultiplier::FirstFrameStep() {
    if (!Sibling()) Log::Error(Description() + " has no sibling chamber");
    m_LoopSoundPlayer.Play(&Host());
    m_LoopSoundPlayer.Pause(true);
}

void VirusLabMultiplier::EnableStep() { m_Animation->Play(IdleClip); }

SnapperHolder* VirusLabMultiplier::Sibling() const {
    return m_ConcurentSnapperHolders.empty() ? nullptr : m_ConcurentSnapperHolders[0].Get();
}

void VirusLabMultiplier::SetMachineWorking(bool working) {
    SetWorking(working);
    if (auto* sibling = dynamic_cast<VirusLabMultiplier*>(Sibling())) sibling->SetWorking(working);
    m_LoopSoundPlayer.Pause(!working);
}

int VirusLabMultiplier::GetFreeSpotIndex(Snapper*) {
    int spot = SpotOfThisFrame();
    if (spot != -1 && !_isWorking && Sibling()) Sibling()->ReleaseForced();
    return spot;
}

void VirusLabMultiplier::PlayEffects(Snapper& snapper) {
    VirusSnapperHolder::PlayEffects(snapper);
    if (!Sibling() || Sibling()->GetAnySnappedSnapper()) return React(snapper, ExpressionType::Positive);
    React(snapper, ExpressionType::Open);
    snapper.Get<Virus>()->EnableCollider(false);
    m_CopyIsDue = true;
    SetMachineWorking(true);
    StartClip(*m_Animation, WorkClip);
    m_Animation->Queue(IdleClip);
    Analytics::instance().LogEvent("C_Lab_Multiplier_BacteriaAdded");
}

void VirusLabMultiplier::OnFinish() {
    if (Virus* virus = GetVirus(); std::exchange(m_CopyIsDue, false) && virus) {
        React(*virus, ExpressionType::Positive);
        m_FinishSoundPlayer.Play(&Host());
        Explode(m_ExplosionPosition->Position() + InFront);
        Sibling()->Snap(CreateDuplicate(*virus));
    }
    SetMachineWorking(false);
}

Snapper& VirusLabMultiplier::CreateDuplicate(Virus& virus) {
    virus.EnableCollider(true);
    SceneObject& source = virus.Host();
    SceneObject& copy = ProjectMisc::Instantiate(source, source.Position(), source.Angles(), NewbornScale);
    copy.Get<Virus>()->SetColor(virus.GetColorType(), true);
    return *copy.Get<Snapper>();
}

void VirusLabMultiplier::ResetState() {
    if (Virus* virus = GetVirus(); std::exchange(m_CopyIsDue, false) && virus && Sibling()) {
        SetMachineWorking(true); // the sibling may have been reset first, and would then eject the original
        Sibling()->FastSnap(CreateDuplicate(*virus));
    }
    SetMachineWorking(false);
}

void VirusLabMultiplier::PreSave() {
    ResetState();
    m_Animation->Play(IdleClip);
}

COMPONENTS(VirusLabMultiplier)

} // namespace hospital
