#include "hospital/robots/robot_leviathan_animator.h"

#include "engine/maths/random.h"
#include "engine/motion/clip_player.h"
#include "library/values/text.h"

namespace hospital {

namespace {
constexpr float FadeSeconds = 0.4f;
}

FIELDS(RobotLeviathanAnimator, InteractableObject, m_Animation, m_Lighting, m_CurAnim)

// The random start keeps two robots from swaying in step.
void RobotLeviathanAnimator::CreationStep() {
    EnableLighting(true);
    m_CurAnim = RobotLeviathanAnimation::Idle;
    m_Animation->Play("Idle");
    if (ClipState* idle = m_Animation->State("Idle")) idle->SetTime(Random::Game().Between(0.0f, idle->Length()));
}

void RobotLeviathanAnimator::SetAnimation(RobotLeviathanAnimation animation) {
    if (std::exchange(m_CurAnim, animation) == animation) return;
    std::string name = ToText(animation);
    if (ClipState* state = m_Animation->State(name)) m_Animation->m_Clip = state->GetClip();
    m_Animation->CrossFade(name, FadeSeconds);
}

void RobotLeviathanAnimator::EnableLighting(bool value) {
    if (value)
        m_Lighting->Play();
    else
        m_Lighting->Stop();
}

COMPONENTS(RobotLeviathanAnimator)

} // namespace hospital
