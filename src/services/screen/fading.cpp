/*
 * Moves an alpha towards 1 or 0 after a wait counted in frames, then runs a one-time action.
 */
#include "services/screen/fading.h"

#include "engine/basics/time.h"

#include <utility>

namespace services {

void Fading::Begin(int direction, int wait, Action<> action) {
    m_Direction = direction;
    m_Wait = wait;
    m_Action = std::move(action);
}

void Fading::StepFade() {
    if (m_Direction == 0) return;
    if (m_Wait > 0) {
        m_Wait--;
        return;
    }
    float before = m_Alpha;
    m_Alpha += Time::Delta() * static_cast<float>(m_Direction) * m_Speed;
    SetAlpha(m_Alpha);
    // The alpha must have been at the limit before this step too: 0.98 to 1.02 goes on, 1.02 to
    // 1.04 ends the fade.
    bool isIn = m_Direction > 0 && before >= 1 && m_Alpha >= 1;
    bool isOut = m_Direction < 0 && before <= 0 && m_Alpha <= 0;
    if (!isIn && !isOut) return;
    m_Alpha = isIn ? 1.0f : 0.0f;
    m_Direction = 0;
    if (isOut) EndOfFader();
    // The state is reset and the action moved out first, because the action may call `Begin`
    // again.
    if (auto action = std::exchange(m_Action, {})) action();
}

} // namespace services
