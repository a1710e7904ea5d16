#pragma once

#include <cstdint>

namespace engine {

// The clocks, in seconds. They stand still within a frame; inside a physics step, game time and its delta read the
// physics clock.
class Time {
public:
    static constexpr float PhysicsDelta = 0.02f;
    static constexpr float MostDelta = 1.0f / 3; // a frame that took longer counts as this much

    // Game time: stands still at scale 0.
    static double Now();
    static float Delta();
    // Not scaled.
    static double Unscaled();
    static float UnscaledDelta();
    // Of the last physics step.
    static double Physics();
    // Since the program began, also during a frame. In a scripted run it follows the frames.
    static double Real();
    // Since 1970, UTC: the device's clock, or once a date was set, that date and the real time since then.
    static double Date();
    static void SetDate(double date);
    // Frames drawn since the program began; the first is 1.
    static int64_t Frame();

    static float Scale();
    static void SetScale(float scale);

    // For the frame loop alone.
    static void Advance(double realDelta);
    static bool TakePhysicsStep(); // false when no step is due any more
    static void EndPhysicsSteps();
    static void FollowFrames(); // real time is the sum of the frames from now on
    static void Reset();
};

} // namespace engine
