#pragma once

union SDL_Event;
struct SDL_Window;

namespace engine {

// Forwards finger, mouse and key events to `Touches`.
void TakeTouchEvent(const SDL_Event& event, SDL_Window* window);
// Cancels all fingers that are down, for when the system may not report their end.
void CancelTouches();

} // namespace engine
