/*
 * Moves the bubble through a cycle of states: it spins in the middle, flies until it meets a death
 * zone, drifts on for a while as lost, and returns to spin again. Its rotation is its only record
 * of direction, so a bounce turns the object itself. Flight is cut into short steps, and after
 * each step rays from the probes look for a collider, whose type decides between a bounce, a
 * destroyed block and a loss.
 */
#include "hospital/television/soapy_player.h"

#include "engine/basics/time.h"
#include "engine/ground/ground.h"
#include "hospital/television/soapy_game.h"
#include "library/core/motion/animation_exts.h"

namespace hospital {

namespace {

constexpr float SpeedFramesPerSecond = 60;
// Lengths are in units of the game's stage.
constexpr float FrontProbeLength = 0.25f, SideProbeLength = 0.35f;
constexpr float LongestStep = 0.1f; // between two probes, so that a slow frame can't skip a wall
constexpr float FlattestDegrees = 30;
constexpr float LostSeconds = 2, SpinSeconds = 2, PauseSeconds = 1;
constexpr float SlowestSpin = 5, FastestSpin = 10; // degrees a frame
constexpr uint32_t AllLayers = 0xFFFFFFFF;

Vector2 UpAxis(const SceneObject& object) { return (object.Rotation() * Vector3(0, 1, 0)).XY().Normalized(); }

} // namespace

FIELDS(SoapyCollider, AdvancedSceneBehaviour, m_ColliderType)
FIELDS(SoapyPlayer, AdvancedSceneBehaviour, m_Manager, m_SoundManager, m_EyesOpen, m_EyesClosed, m_Particles, m_Front,
       m_Left, m_Right, m_SpeedY)

void SoapyPlayer::FrameStep() {
    m_StateTime += Time::Delta();
    if (m_ActiveState == State::WaitForReset)
        StepWaitForReset();
    else if (m_ActiveState == State::Roulette)
        StepRoulette();
    // The state is read again because the steps above can change it: a bubble just put back in the
    // middle must not move, and one whose pause just ended flies at once.
    if (m_ActiveState != State::Roulette) Fly(m_SpeedY * Time::Delta() * SpeedFramesPerSecond);
}

void SoapyPlayer::Reset() {
    Host().SetLocalPosition({});
    m_Spin = Random::Game().Between(SlowestSpin, FastestSpin);
    Enter(State::Roulette);
}

void SoapyPlayer::Enter(State state) {
    m_ActiveState = state;
    m_StateTime = 0;
    // The spin leaves trail and music as they were: off after a loss, but still on if the reset
    // button interrupts a flight.
    if (state == State::Roulette) return;
    EnableParticles(state == State::Flying);
    m_SoundManager->EnableMusic(state == State::Flying);
}

void SoapyPlayer::StepWaitForReset() {
    if (m_StateTime < LostSeconds) return;
    m_SoundManager->Play(Medvale_Floor1_Sounds::MiniGame3PlayerSpawn, false, false);
    Reset();
    m_Manager->RespawnRandom();
}

void SoapyPlayer::StepRoulette() {
    // The spin slows down evenly: a start of 8 degrees a frame is down to 4 after one second and 0
    // after two. The bubble then rests for the pause and leaves in the direction it stopped at.
    float turn = m_Spin * (1 - Clamp01(m_StateTime / SpinSeconds));
    Host().SetLocalAngles({0, 0, Host().LocalAngles().z + turn});
    if (m_StateTime >= SpinSeconds + PauseSeconds) Enter(State::Flying);
}

void SoapyPlayer::Fly(float distance) {
    // A distance of 0.25 is split into steps of 0.1, 0.1 and 0.05.
    for (float left = distance; left > 0; left -= LongestStep) {
        Vector2 step = UpAxis(Host()) * (std::min(left, LongestStep) * Host().Scale().x);
        Host().SetPosition(Host().Position() + Vector3(step.x, step.y, 0));
        // Tested in each step, as a hit can end the flight in mid-frame; a lost bubble moves on
        // without probing. The sides are probed only if the front found nothing, so one step
        // causes at most one bounce.
        if (m_ActiveState != State::Flying || CheckForCollision(*m_Front, FrontProbeLength)) continue;
        if (!CheckForCollision(*m_Left, SideProbeLength)) CheckForCollision(*m_Right, SideProbeLength);
    }
}

bool SoapyPlayer::CheckForCollision(const SceneObject& probe, float length) {
    Vector2 origin = probe.Position().XY(), direction = UpAxis(probe);
    std::optional<Ground::Hit> hit = Ground::Ray(origin, direction, length * Host().Scale().x, AllLayers);
    auto* collider = hit ? hit->collider->Get<SoapyCollider>() : nullptr;
    // Ground without a SoapyCollider counts as no hit, and the next probe gets its turn.
    if (!collider) return false;

    // The platform can jump onto the bubble. Inside a collider there is no normal, and the way out leads to the middle.
    Vector2 normal = hit->normal;
    if (normal == Vector2()) normal = (Host().Parent()->Position().XY() - origin).Normalized();

    switch (collider->GetColliderType()) {
    case SoapyColliderType::Wall:
        // Reflecting a direction that already leads out would turn the bubble back into the wall.
        if (hit->normal == Vector2() && Dot(direction, normal) > 0) break; // already on its way out
        m_SoundManager->Play(Medvale_Floor1_Sounds::MiniGame3PlayerBounce, true, true);
        Bounce(direction, normal);
        break;
    case SoapyColliderType::Enemy:
        if (auto* block = collider->Host().Parent()->Get<SoapyBlock>()) block->Destroy(false);
        m_Manager->OneBlockHit();
        Bounce(direction, normal);
        break;
    case SoapyColliderType::DeathZone:
        Enter(State::WaitForReset);
        m_SoundManager->Play(Medvale_Floor1_Sounds::TVGameCrash, false, false);
    }
    return true;
}

Vector2 SoapyPlayer::Reflect(Vector2 direction, Vector2 normal) {
    Vector2 mirrored = direction - normal * (2 * Dot(direction, normal));
    // Dropping the sign of y lets one clamp serve both halves of the circle; the last line
    // restores it. For example, (0.96, -0.28) on a floor mirrors to (0.96, 0.28), about 16
    // degrees, which is raised to 30 and gives (0.87, 0.5). An exactly horizontal result is sent
    // downwards.
    float degrees = Degrees(std::atan2(std::abs(mirrored.y), mirrored.x));
    float angle = Radians(std::clamp(degrees, FlattestDegrees, 180 - FlattestDegrees));
    return {std::cos(angle), mirrored.y > 0 ? std::sin(angle) : -std::sin(angle)};
}

void SoapyPlayer::Bounce(Vector2 direction, Vector2 normal) {
    Vector2 up = Reflect(direction, normal);
    // An angle of 0 points up and positive angles turn left, hence the swapped arguments: an up
    // axis of (1, 0) gives -90 degrees.
    Host().SetAngles({0, 0, Degrees(std::atan2(-up.x, up.y))});
    SwitchEyes();
}

void SoapyPlayer::EnableParticles(bool on) {
    for (Ref<Particles> trail : m_Particles) Misc::EnableEmission(*trail, on);
}

void SoapyPlayer::SwitchEyes() {
    // Both are flipped, so one pair of eyes shows at a time only if exactly one was active at the
    // start.
    m_EyesOpen->SetActive(!m_EyesOpen->ActiveSelf());
    m_EyesClosed->SetActive(!m_EyesClosed->ActiveSelf());
}

COMPONENTS(SoapyCollider, SoapyPlayer)

} // namespace hospital
