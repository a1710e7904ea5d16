#include "services/sound/audio_interval_mover.h"

#include "engine/maths/vectors.h"

#include <limits>

namespace services {

AudioIntervalMover::AudioIntervalMover(float level, float time)
    : m_Time(time) {
    SetInitial(level);
}

void AudioIntervalMover::SetInitial(float level) { m_Cur = m_Target = ToInt(level); }

int32_t AudioIntervalMover::ToInt(float level) const {
    int32_t value = engine::ToInt(level * static_cast<float>(m_MaxIntValue) + 0.5f);
    return m_Clamp ? std::clamp(value, 0, m_MaxIntValue) : value;
}

void AudioIntervalMover::Move(float seconds) {
    if (m_Cur == m_Target) return;
    int32_t step = m_MaxIntValue;
    // Limited before it becomes a whole number: a tiny time makes it huge.
    if (m_Time > std::numeric_limits<float>::denorm_min())
        step = engine::ToInt(
            std::min(static_cast<float>(m_MaxIntValue) * seconds / m_Time, static_cast<float>(m_MaxIntValue)));
    int32_t way = m_Target - m_Cur;
    step = std::clamp(step, 1, std::abs(way));
    m_Cur += way > 0 ? step : -step;
}

} // namespace services
