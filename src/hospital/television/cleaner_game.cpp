#include "hospital/television/cleaner_game.h"

#include "engine/basics/time.h"
#include "library/core/motion/animation_exts.h"
#include "library/core/random_picks.h"
#include "services/analytics/analytics.h"

namespace hospital {

namespace {

constexpr float FullLevel = 0.7f;

} // namespace

FIELDS(CleanerGameQueue, AdvancedSceneBehaviour, m_VirusBlocks, m_TotalTargetsToSpawn, m_SoundManager, m_Puller,
       m_Speed, m_RespawnDelay, m_PullDistance, m_Manager)
FIELDS(CleanerGameGun, AdvancedSceneBehaviour, m_Manager, m_Colors, m_FillDuration, m_SprayDuration, m_Particles,
       m_FillSprite, m_Labels, m_Animator)
FIELDS(CleanerGamePlayer, LaneGamePlayer, m_Gun, m_Manager, m_MoveSpeed)
FIELDS(CleanerGameManager, LaneGame, m_Player, m_Queues)

// ---- CleanerGameQueue

// Deactivation has stopped DelayedFill if it was waiting.
void CleanerGameQueue::EnableStep() {
    if (!m_Refill.empty()) Fill(true);
}

void CleanerGameQueue::FrameStep() {
    if (!m_ActiveState) return;
    Vector3 at = m_Puller->Position();
    if (Approach(at, m_PullTargetPos, Time::Delta() * m_Speed)) m_ActiveState = m_Busy = false;
    m_Puller->SetPosition(at);
}

void CleanerGameQueue::Reset(bool silent) {
    StopRoutines();
    m_Busy = true;
    m_TargetsSpawned = static_cast<int>(m_VirusBlocks.size());
    m_Puller->SetLocalPosition({});
    m_Queue.clear();
    m_Refill.clear();
    for (Ref<TVGameBlock> block : m_VirusBlocks) m_Refill.push_back(block);
    Fill(silent);
}

void CleanerGameQueue::Fill(bool silent) {
    int count = 0;
    for (Ref<TVGameBlock> block : std::exchange(m_Refill, {})) {
        m_Queue.push_back(block);
        block->Spawn(true);
        block->Host().SetPosition(CalculatePosition(-count++, Host().Position()));
    }
    Pull(count);
    if (!silent) m_SoundManager->Play(Medvale_Floor1_Sounds::MiniGame2QueueMove, false, false);
}

void CleanerGameQueue::Hit(VirusType color) {
    if (GetTopColor() == color) m_SoundManager->Play(Medvale_Floor2_Sounds::GlassHit, true, false);
    while (!m_Queue.empty() && GetTopColor() == color) {
        Ref<TVGameBlock> block = m_Queue.front();
        m_Queue.pop_front();
        if (m_TargetsSpawned < m_TotalTargetsToSpawn) {
            m_TargetsSpawned++;
            m_Refill.push_back(block);
        }
        block->Destroy(false);
        m_Manager->OneVirusDestroyed();
    }
    if (!m_Refill.empty()) StartRoutine(DelayedFill());
}

Routine CleanerGameQueue::DelayedFill() {
    m_Busy = true;
    co_yield Seconds(m_RespawnDelay);
    Fill(false);
}

void CleanerGameQueue::Pull(int amount) {
    m_PullTargetPos = CalculatePosition(amount, m_Puller->Position());
    m_ActiveState = true;
}

Vector3 CleanerGameQueue::CalculatePosition(int k, Vector3 position) const {
    return position - Vector3(0, m_PullDistance * static_cast<float>(k), 0);
}

// ---- CleanerGameGun

void CleanerGameGun::EnableStep() {
    if (m_Spraying) Reset();
}

void CleanerGameGun::FrameStep() {
    float duration = m_Spraying ? m_SprayDuration : m_FillDuration;
    if (m_Time >= duration) {
        if (m_Spraying) Reset();
        return;
    }
    m_Time += Time::Delta();
    float progress = Clamp01(m_Time / duration);
    m_Animator->SetF(m_Spraying ? 1 - progress : progress);
}

void CleanerGameGun::Reset() {
    m_Spraying = false;
    m_Time = 0;
    m_Animator->SetF(0);
    Misc::EnableEmission(*m_Particles, false);

    std::vector<VirusType> fronts = m_Manager->GetAvailableColors();
    m_ActiveColor = fronts.empty() ? static_cast<VirusType>(RandomItemIndex(m_Colors)) : RandomItem(fronts);
    Color color = m_Colors.at(static_cast<size_t>(m_ActiveColor));
    m_FillSprite->m_Color = color;
    Misc::SetStartColor(*m_Particles, color);
    for (Ref<TVGameVirus> label : m_Labels) label->Host().SetActive(label->GetColorIndex() == m_ActiveColor);
}

void CleanerGameGun::Action() {
    m_Spraying = true;
    m_Time = 0;
    Misc::EnableEmission(*m_Particles, true);
}

bool CleanerGameGun::IsFull() const { return m_Animator->GetF() > FullLevel; }

// ---- CleanerGamePlayer

void CleanerGamePlayer::TryAction() {
    m_SoundManager->Play(Medvale_Floor1_Sounds::MiniGame2PlayerAction, false, false);
    m_Gun->Action();
    m_Animation->Play();
    m_Manager->TryDestroy(m_TargetPos, m_Gun->GetColorIndex());
}

void CleanerGamePlayer::Reset() {
    LaneGamePlayer::Reset();
    m_Gun->Reset();
}

void CleanerGamePlayer::BeginMove() { m_SoundManager->Play(Medvale_Floor1_Sounds::TVGameShuffle, false, false); }

bool CleanerGamePlayer::Move(Vector3 finish) {
    Vector3 at = m_Visual->LocalPosition();
    bool arrived = Approach(at, finish, Time::Delta() * m_MoveSpeed);
    m_Visual->SetLocalPosition(at);
    return arrived;
}

// ---- CleanerGameManager

void CleanerGameManager::ResetButton() {
    LaneGame::ResetButton();
    for (Ref<CleanerGameQueue> queue : m_Queues) queue->Reset(true);
    m_Player->Reset();
    isFirstVirusWasDestroyed = false;
}

void CleanerGameManager::PlayButton(int position) {
    if (!m_Player->IsBusy()) m_Player->SetPosition(position);
}

void CleanerGameManager::TryDestroy(int queue, VirusType color) {
    CleanerGameQueue& column = *m_Queues[static_cast<size_t>(queue)];
    if (!column.IsDepleted() && !column.IsBusy()) column.Hit(color);
}

std::vector<VirusType> CleanerGameManager::GetAvailableColors() const {
    std::vector<VirusType> colors;
    for (Ref<CleanerGameQueue> queue : m_Queues) {
        VirusType front = queue->GetTopColor();
        if (front != VirusType::None && std::ranges::find(colors, front) == colors.end()) colors.push_back(front);
    }
    return colors;
}

void CleanerGameManager::OneVirusDestroyed() {
    if (!std::exchange(isFirstVirusWasDestroyed, true)) Analytics::instance().LogEvent("C_Game_Mach3_Started");
}

void CleanerGameManager::CheckWinCondition() {
    if (!std::ranges::all_of(m_Queues, [](const Ref<CleanerGameQueue>& queue) { return queue->IsDepleted(); })) return;
    WinScreen([player = m_Player] { player->EnableVisual(false); });
    Analytics::instance().LogEvent("C_Game_Mach3_Won");
}

COMPONENTS(CleanerGameQueue, CleanerGameGun, CleanerGamePlayer, CleanerGameManager)

} // namespace hospital
