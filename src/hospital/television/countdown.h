#pragma once

#include <optional>

namespace hospital {

// A timer that its owner advances in FrameStep. Unlike a routine, it is only paused while the owner's floor is hidden.
class Countdown {
public:
    void Start(float seconds) { m_SecondsLeft = seconds; }
    void Cancel() { m_SecondsLeft.reset(); }
    bool IsRunning() const { return m_SecondsLeft.has_value(); }

    // Returns true once, in the call in which the time runs out.
    bool Advance(float seconds) {
        if (!m_SecondsLeft || (*m_SecondsLeft -= seconds) > 0) return false;
        Cancel();
        return true;
    }

private:
    std::optional<float> m_SecondsLeft;
};

} // namespace hospital
