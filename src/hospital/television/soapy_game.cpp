/*
 * Runs a round in which blocks are cleared by a bubble. A touch on the strip becomes a value from
 * 0 to 1, which reaches the platform through a subscription. ResetButton empties the field and
 * starts a countdown, and PhysicsStep then brings the blocks back one at a time. The round is won
 * when no block is on, and the bottom stays a wall from then until the next reset.
 */
#include "hospital/television/soapy_game.h"

#include "engine/basics/time.h"
#include "library/core/floats.h"
#include "library/core/random_picks.h"
#include "library/reactive/subscribe.h"
#include "services/analytics/analytics.h"

namespace hospital {

namespace {

// The field fills block by block, and each wait is a little longer than the last.
constexpr float FirstRespawnSeconds = 0.05f, ExtraRespawnSeconds = 0.02f;

} // namespace

FIELDS(SoapyBlock, TVGameBlock, m_SoundManager, m_ColliderTransform)
FIELDS(SoapyPlatform, AdvancedSceneBehaviour, m_XMove)
FIELDS(SoapyPlayerController, InteractableObject, collider, borders, m_Manager)
FIELDS(SoapyGameManager, TVGameBase, m_Blocks, m_Player, m_Platform, m_BottomCollider, _controller)

// ---- SoapyBlock

void SoapyBlock::Spawn(bool silent) {
    TVGameBlock::Spawn(silent);
    if (!silent) m_SoundManager->Play(Medvale_Floor1_Sounds::TVGameNegative, true, true);
}

void SoapyBlock::Destroy(bool silent) {
    TVGameBlock::Destroy(silent);
    if (!silent) m_SoundManager->Play(Medvale_Floor2_Sounds::GlassHit, true, true);
}

void SoapyBlock::Toggle(bool on, bool silent) {
    TVGameBlock::Toggle(on, silent);
    m_On = on;
    // Without its collider a destroyed block leaves a gap that the bubble flies through. IsOn has
    // to agree with this, as it decides which blocks can return and when the game is won.
    m_ColliderTransform->SetActive(on);
}

// ---- steering

void SoapyPlatform::SetPosition(float relative) {
    Vector3 at = Host().LocalPosition();
    // With a half travel of 1.75, a value of 0.75 gives x = 0.875. Values outside 0 to 1 stop at
    // the ends.
    Host().SetLocalPosition({Lerp(-m_XMove, m_XMove, Clamp01(relative)), at.y, at.z});
}

void SoapyPlayerController::CreationStep() {
    std::vector<Vector2> corners = collider->Outline();
    auto [left, right] = std::ranges::minmax(corners, {}, &Vector2::x);
    // The ends are measured once, in world units, hence the scale. A strip from -4 to 4 with
    // borders of 1 and scale 1 steers between -3 and 3: a touch at 1.5 gives 0.75, and one at 3.5
    // gives 1.
    float border = borders * Host().Scale().x;
    leftBorder = left.x + border;
    rightBorder = right.x - border;
}

void SoapyPlayerController::ActionDown(Vector3 mousePosition, int index) {
    m_Manager->PlayerTouchedController();
    InteractableObject::ActionDown(mousePosition, index);
    Follow(mousePosition.x);
}

void SoapyPlayerController::ActionStay(Vector3 mousePosition) {
    InteractableObject::ActionStay(mousePosition);
    Follow(mousePosition.x);
}

void SoapyPlayerController::Follow(float x) {
    _currentPosition.value(Clamp01(InverseLerpUnclamped(x, leftBorder, rightBorder)));
}

// ---- SoapyGameManager

void SoapyGameManager::EnableStep() {
    SubscribeLast(_controller->CurrentPosition(), _playerController,
                  [self = Ref(this)](float value) { self->ControlPlayer(value); });
}

void SoapyGameManager::PhysicsStep() {
    if (m_ActiveState.Advance(Time::PhysicsDelta)) RespawnMissing();
}

void SoapyGameManager::ResetButton() {
    TVGameBase::ResetButton();
    for (Ref<SoapyBlock> block : m_Blocks) block->Destroy(true);
    m_Respawned = 0;
    // Zero seconds run out in the next physics step, so the first block appears there and not
    // during the reset.
    m_ActiveState.Start(0);
    m_Player->Reset();
    _controller->CurrentPosition().value(SoapyPlatform::Middle); // or a finger resting at one end would change nothing
    m_Platform->Reset();
    // Undoes the wall that a win leaves behind, or the bubble could no longer be lost.
    m_BottomCollider->SetColliderType(SoapyColliderType::DeathZone);
    isFirstBlockWasHit = isPlayerTouchedControllerFirstTime = false;
}

void SoapyGameManager::RespawnMissing() {
    // Counts the turns of the first fill, not the blocks that are on, so blocks hit meanwhile
    // don't prolong it. Returning here leaves the countdown stopped until the next reset.
    if (m_Respawned == m_Blocks.size()) return;
    RespawnRandom();
    // The count is read before it rises: the wait is 0.05 seconds after the first block and 0.09
    // after the third.
    m_ActiveState.Start(FirstRespawnSeconds + ExtraRespawnSeconds * static_cast<float>(m_Respawned++));
}

void SoapyGameManager::RespawnRandom() {
    std::vector<SoapyBlock*> missing;
    for (Ref<SoapyBlock> block : m_Blocks)
        if (!block->IsOn()) missing.push_back(block.Get());
    // On a full field nothing happens, so losing the bubble then costs the player nothing.
    if (!missing.empty()) RandomItem(missing)->Spawn(false);
}

size_t SoapyGameManager::AliveCount() const {
    auto isOn = [](const Ref<SoapyBlock>& block) { return block->IsOn(); };
    return static_cast<size_t>(std::ranges::count_if(m_Blocks, isOn));
}

void SoapyGameManager::CheckWinCondition() {
    if (AliveCount() > 0) return;
    m_BottomCollider->SetColliderType(SoapyColliderType::Wall);
    WinScreen(nullptr);
    Analytics::instance().LogEvent("C_Game_Breakout_Won");
}

void SoapyGameManager::PlayerTouchedController() { ReachMilestone(isPlayerTouchedControllerFirstTime); }

void SoapyGameManager::OneBlockHit() { ReachMilestone(isFirstBlockWasHit); }

void SoapyGameManager::ReachMilestone(bool& reached) {
    // A milestone counts once a round. Whichever of the two comes second finds both flags set and
    // logs the start; later calls return here.
    if (std::exchange(reached, true)) return;
    if (isFirstBlockWasHit && isPlayerTouchedControllerFirstTime)
        Analytics::instance().LogEvent("C_Game_Breakout_Started");
}

COMPONENTS(SoapyBlock, SoapyPlatform, SoapyPlayerController, SoapyGameManager)

} // namespace hospital
