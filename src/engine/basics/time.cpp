/*
 * Keeps the game clocks in one struct that is moved on frame by frame: Advance first, then
 * TakePhysicsStep until it returns false, then EndPhysicsSteps. From the first step until that
 * last call, Now and Delta answer with the physics clock.
 */
#include "engine/basics/time.h"

#include <algorithm>
#include <chrono>
#include <optional>

namespace engine {

namespace {

struct Clocks {
    double now = 0, unscaled = 0, physics = 0, frames = 0;
    float delta = 0, unscaledDelta = 0, scale = 1;
    int64_t frame = 0;
    bool inPhysics = false, followsFrames = false;
};
Clocks g_Clocks;
std::optional<double> g_DateAtStart; // only if a date was set

double SinceStart() {
    using namespace std::chrono;
    static const auto start = steady_clock::now();
    return duration<double>(steady_clock::now() - start).count();
}

} // namespace

double Time::Now() { return g_Clocks.inPhysics ? g_Clocks.physics : g_Clocks.now; }
float Time::Delta() { return g_Clocks.inPhysics ? PhysicsDelta : g_Clocks.delta; }
double Time::Unscaled() { return g_Clocks.unscaled; }
float Time::UnscaledDelta() { return g_Clocks.unscaledDelta; }
double Time::Physics() { return g_Clocks.physics; }
double Time::Real() { return g_Clocks.followsFrames ? g_Clocks.frames : SinceStart(); }
double Time::Date() {
    if (g_DateAtStart) return *g_DateAtStart + Real();
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}
// Subtracting Real makes Date return the given date now and advance with Real from here.
void Time::SetDate(double date) { g_DateAtStart = date - Real(); }
int64_t Time::Frame() { return g_Clocks.frame; }
float Time::Scale() { return g_Clocks.scale; }
void Time::SetScale(float scale) { g_Clocks.scale = std::max(0.0f, scale); }

void Time::Advance(double realDelta) {
    double capped = std::min<double>(realDelta, MaxDelta);
    g_Clocks.frame++;
    // Not capped, unlike the other clocks: a frame of 0.5 s adds 0.5 here but only a third of a
    // second to unscaled time.
    g_Clocks.frames += realDelta;
    g_Clocks.unscaledDelta = static_cast<float>(capped);
    g_Clocks.unscaled += capped;
    g_Clocks.delta = static_cast<float>(capped * g_Clocks.scale);
    g_Clocks.now += capped * g_Clocks.scale;
}

// With game time at 0.05 and physics at 0, two steps bring physics to 0.04; the remaining 0.01 is
// too little and waits for a later frame.
bool Time::TakePhysicsStep() {
    // Half a microsecond of slack: at 60 frames a second, rounding would otherwise skip a step now and then.
    if (g_Clocks.now - g_Clocks.physics < PhysicsDelta - 5e-7) return false;
    g_Clocks.physics += PhysicsDelta;
    g_Clocks.inPhysics = true;
    return true;
}

void Time::EndPhysicsSteps() { g_Clocks.inPhysics = false; }
void Time::FollowFrames() { g_Clocks.followsFrames = true; }

void Time::Reset() {
    bool follows = g_Clocks.followsFrames;
    // This also returns the summed frame time to 0. A date that was set stays, as it is kept
    // outside the struct.
    g_Clocks = {};
    g_Clocks.followsFrames = follows;
}

} // namespace engine
