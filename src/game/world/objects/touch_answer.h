#pragma once

namespace game {

// Interface for components that answer a finger with a sound or a movement. A finger that touches a falling object
// can't take it before it has landed, but is answered at once: taking the object is silent then.
class TouchAnswer {
public:
    virtual ~TouchAnswer() = default;
    // Called with true when a finger begins to wait for the object, and with false when it has taken it or gives up.
    void SetAwaited(bool awaited) {
        m_Awaited = awaited;
        if (awaited) Answer();
    }

protected:
    void AnswerOnce() {
        if (!m_Awaited) Answer();
    }
    virtual void Answer() = 0;

private:
    bool m_Awaited = false;
};

} // namespace game
