#pragma once

#include "engine/basics/event.h"
#include "layers.h"

namespace services {

// What fades in and out over the screen. Its alpha runs a little beyond 0 and 1; whoever shows it clamps it.
class Fading {
public:
    virtual ~Fading() = default;
    virtual void SetAlpha(float /*alpha*/) {}

protected:
    // The action runs once the fade has come to its end: after a frame that was drawn whole with it. A new fade
    // takes the place of the old one, whose action never runs.
    void Begin(int direction, int wait, Action<> action);
    void StepFade();
    virtual void EndOfFader() {} // it has faded out

    float m_Alpha = 0;
    int m_Direction = 0; // 1 in, -1 out, 0 idle
    Action<> m_Action;
    int m_Wait = 0;    // frames, before it begins
    float m_Speed = 1; // of the alpha, in a second
};

} // namespace services
