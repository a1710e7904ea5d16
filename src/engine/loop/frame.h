#pragma once

namespace engine {

// One frame of the game, whatever calls it: the window, a script or a test. The order of all that happens in it stands
// in frame.cpp and nowhere else.
void RunFrame(double realDelta);

} // namespace engine
