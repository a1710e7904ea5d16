#pragma once

union SDL_Event;
struct SDL_Window;

namespace engine {

// Hands fingers, mouse and keys on to `Touches`.
void TakeTouchEvent(const SDL_Event& event, SDL_Window* window);
// The system may not tell how the fingers that are down now will end.
void CancelTouches();

} // namespace engine
