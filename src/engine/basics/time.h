#pragma once

#include <cstdint>

namespace engine {

// The clocks, in seconds. They are constant within a frame; inside a physics step, game time and its delta return the
// physics clock.
class Time {
public:
    static constexpr float PhysicsDelta = 0.02f;
    static constexpr float MaxDelta = 1.0f / 3; // longer frames are clamped to this

    // Returns game time, which stops at scale 0.
    static double Now();
    static float Delta();
    // Returns game time without the time scale.
    static double Unscaled();
    static float UnscaledDelta();
    // Returns the time of the last physics step.
    static double Physics();
    // Returns the time since the program started; it also advances during a frame. In a scripted run it follows the
    // frames.
    static double Real();
    // Returns the time since 1970, UTC: the device's clock, or the date that was set plus the real time since then.
    static double Date();
    static void SetDate(double date);
    // Returns the frame number; the first is 1.
    static int64_t Frame();

    static float Scale();
    static void SetScale(float scale);

    // Only the frame loop calls these.
    static void Advance(double realDelta);
    static bool TakePhysicsStep(); // returns false if no more steps are due
    static void EndPhysicsSteps();
    static void FollowFrames(); // makes real time the sum of the frame times from now on
    static void Reset();
};

} // namespace engine
