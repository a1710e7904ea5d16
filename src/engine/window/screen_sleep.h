#pragma once

namespace engine {

// Lets the screen go to sleep after the time that the system sets.
void AllowScreenSleep();

} // namespace engine
