/*
 * Converts levels to whole steps and moves the current one linearly towards its target.
 */
#include "services/sound/audio_interval_mover.h"

#include "engine/maths/vectors.h"

namespace services {

AudioIntervalMover::AudioIntervalMover(float level, float time)
    : m_Time(time) {
    SetInitial(level);
}

void AudioIntervalMover::SetInitial(float level) { m_Cur = m_Target = ToInt(level); }

int32_t AudioIntervalMover::ToInt(float level) {
    return std::clamp(engine::ToInt(level * MaxIntValue + 0.5f), 0, MaxIntValue);
}

void AudioIntervalMover::Move(float seconds) {
    if (m_Cur == m_Target) return;
    int32_t way = m_Target - m_Cur;
    // The time is for the full range: at 0.3 seconds, fading from 1 to 0.5 takes about 0.15.
    int32_t step = m_Time > 0 ? engine::ToInt(MaxIntValue * seconds / m_Time) : MaxIntValue;
    // At least one step ensures progress in very short frames; the upper limit prevents
    // overshooting.
    step = std::clamp(step, 1, std::abs(way));
    m_Cur += way > 0 ? step : -step;
}

} // namespace services
