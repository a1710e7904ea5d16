/*
 * Animates blinking eyes with a countdown in the physics step. When the time left falls below
 * zero, NextFrame switches the state, draws a random duration for the new state and shows the
 * matching object.
 */
#include "services/promotion/eyes_blinkers.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"
#include "library/core/motion/blinking.h"
#include "library/core/show_only.h"

namespace services {

FIELDS(EyesBlinker, Component, NonEmpty(_eyesOpen), NonEmpty(_eyesClosed), _areEyesOpenedNow, _time)
FIELDS(EyesBlinker2, Component, NonEmpty(_eyes), _frame, _time)

void EyesBlinker::PhysicsStep() {
    _time -= Time::PhysicsDelta;
    if (_time < 0) NextFrame();
}

void EyesBlinker::NextFrame() {
    // The state flips first, because the duration and both visibilities below depend on the new
    // one. With the default fields, the first step opens the eyes.
    _areEyesOpenedNow = !_areEyesOpenedNow;
    _time = _areEyesOpenedNow ? RandomGazeSeconds() : RandomBlinkSeconds();
    _eyesOpen->SetActive(_areEyesOpenedNow);
    _eyesClosed->SetActive(!_areEyesOpenedNow);
}

void EyesBlinker2::PhysicsStep() {
    _time -= Time::PhysicsDelta;
    if (_time < 0) NextFrame();
}

void EyesBlinker2::NextFrame() {
    // Alternates between 0, open, and 1, closed. From the default 0, the first switch is a blink.
    _frame = (_frame + 1) % 2;
    _time = _frame == 0 ? RandomGazeSeconds() : RandomBlinkSeconds();
    ShowOnlyChild(*_eyes, _frame);
}

COMPONENTS(EyesBlinker, EyesBlinker2)

} // namespace services
