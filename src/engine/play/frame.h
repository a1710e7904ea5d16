#pragma once

namespace engine {

// Runs one frame of the game, for the window, a script or a test. frame.cpp alone defines the order of its phases.
void RunFrame(double realDelta);

} // namespace engine
