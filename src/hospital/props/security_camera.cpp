#include "hospital/props/security_camera.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "game/world/camera/camera_controll.h"
#include "game/world/drag/drag_objects_registrator.h"
#include "game/world/drag/dragging_placement_model.h"
#include "library/core/motion/opti_moment_factor_animation.h"

namespace hospital {
namespace {

constexpr float ScreenBorder = -0.5f; // it sees from half a screen beyond each edge
constexpr float AlmostAtRest = 0.99f;

} // namespace

FIELDS(SecurityCamera, InteractableObject, m_Animation, m_FollowSpeed, m_LoopSoundPlayer)

void SecurityCamera::FirstFrameStep() {
    m_LoopSoundPlayer.Play(&Host());
    m_LoopSoundPlayer.Pause(true);
}

void SecurityCamera::PostLoad() { m_Animation->SetF(1); }

void SecurityCamera::PhysicsStep() {
    Watch();
    float factor = m_Animation->GetF(), next = NextFactor(factor);
    m_LoopSoundPlayer.Pause(next == factor);
    if (next != factor) m_Animation->SetF(next);
}

void SecurityCamera::Watch() {
    auto* registry = RegisterManager::Module<DragObjectsRegistrator>();
    if (!registry || registry->GetObjects().Empty()) return;
    if (!CameraControll::Instance->IsInScreen(Host().Position(), ScreenBorder)) return;
    m_DeltaPos = (registry->GetObjectsArrayCopy().front()->GetTransform().Position() - Host().Position()).XY() * 0.1f;
    m_IdleTime = Time::Now();
}

float SecurityCamera::NextFactor(float factor) const {
    float step = m_FollowSpeed * Time::Delta();
    if (Time::Now() - m_IdleTime < AttentionSeconds)
        return MoveTowards(factor, Clamp01(0.5f + m_DeltaPos.x + m_DeltaPos.x * m_DeltaPos.y), step);
    return factor < AlmostAtRest ? factor + step : 1;
}

COMPONENTS(SecurityCamera)

} // namespace hospital
