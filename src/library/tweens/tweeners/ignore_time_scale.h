#pragma once

#include "engine/objects/component.h"
#include "layers.h"

namespace library {

// The base of components that go on by real time, whatever the game's clock does. It comes in whole milliseconds, and
// at most a second of it in a frame, so that nothing leaps after a pause.
class IgnoreTimeScale : public Component {
public:
    // At the last frame, since the program began, and from the frame before to it. Seconds.
    double realTime() const { return mRt; }
    float realTimeDelta() const { return mTimeDelta; }

    void EnableStep() override;

protected:
    // Once a frame.
    float UpdateRealTimeDelta();

private:
    double mRt = 0;
    double mTimeStart = 0;
    double mActual = 0; // not handed out yet
    float mTimeDelta = 0;
    bool mTimeStarted = false;
};

} // namespace library
