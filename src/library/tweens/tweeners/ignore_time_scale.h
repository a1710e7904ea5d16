#pragma once

#include "engine/objects/component.h"
#include "layers.h"

namespace library {

// Base class of components that run on real time, independent of the game's time scale. Deltas are whole milliseconds
// and at most one second per frame, so that nothing jumps after a pause.
class IgnoreTimeScale : public Component {
public:
    // These return seconds: from program start to the last frame, and between the last two frames.
    double realTime() const { return mRt; }
    float realTimeDelta() const { return mTimeDelta; }

    void EnableStep() override;

protected:
    // Call once per frame.
    float UpdateRealTimeDelta();

private:
    double mRt = 0;
    double mTimeStart = 0;
    double mActual = 0; // elapsed time not yet returned as a delta
    float mTimeDelta = 0;
    bool mTimeStarted = false;
};

} // namespace library
