#pragma once

#include "engine/basics/event.h"
#include "layers.h"

namespace services {

// Base class of overlays that fade in and out. The alpha overshoots 0 and 1 slightly; subclasses must clamp it.
class Fading {
public:
    virtual ~Fading() = default;
    virtual void SetAlpha(float /*alpha*/) {}

protected:
    // Starts a fade. Calls `action` when it has ended, after one whole frame was drawn at the final alpha. A new fade
    // replaces the old one, whose `action` is never called.
    void Begin(int direction, int wait, Action<> action);
    void StepFade();
    virtual void EndOfFader() {} // called when it has faded out

    float m_Alpha = 0;
    int m_Direction = 0; // 1 in, -1 out, 0 idle
    Action<> m_Action;
    int m_Wait = 0;    // frames, before it begins
    float m_Speed = 1; // alpha per second
};

} // namespace services
