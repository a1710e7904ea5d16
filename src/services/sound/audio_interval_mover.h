#pragma once

#include <cstdint>

namespace services {

// Fades one level between 0 and 1 in integer steps, so that it reaches its target exactly.
class AudioIntervalMover {
public:
    explicit AudioIntervalMover(float level = 1, float time = 0.3f);

    void SetInitial(float level); // without a fade
    void Set(float level) { m_Target = ToInt(level); }
    void Move(float seconds);
    float Get() const { return static_cast<float>(m_Cur) / static_cast<float>(MaxIntValue); }
    int32_t GetInt() const { return m_Cur; }
    float GetTarget() const { return static_cast<float>(m_Target) / static_cast<float>(MaxIntValue); }
    void SetTime(float seconds) { m_Time = seconds; }

private:
    static int32_t ToInt(float level); // in steps, clamped to the range

    static constexpr int32_t MaxIntValue = 100000;
    int32_t m_Cur = 0, m_Target = 0;
    float m_Time; // seconds for a full fade
};

} // namespace services
