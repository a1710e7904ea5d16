#include "engine/window/screen_sleep.h"

#include <SDL.h>

namespace engine {

void AllowScreenSleep() { SDL_EnableScreenSaver(); }

} // namespace engine
