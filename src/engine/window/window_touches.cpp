#include "engine/window/window_touches.h"

#include "engine/touch/touches.h"
#include "engine/window/screen.h"

#include <SDL.h>

#include <array>
#include <limits>
#include <optional>

namespace engine {

namespace {

constexpr int64_t Mouse = std::numeric_limits<int64_t>::min(); // the mouse's id among the system's finger ids

// The system's finger id for each of our fingers. Any further finger is ignored until it is lifted.
std::array<std::optional<int64_t>, Touches::MaxFingers> g_Fingers;

int FingerOf(std::optional<int64_t> id) {
    auto found = std::ranges::find(g_Fingers, id);
    return found == g_Fingers.end() ? -1 : static_cast<int>(found - g_Fingers.begin());
}

void Down(int64_t id, Vector2 position) {
    int finger = FingerOf(id); // its end was missed
    if (finger < 0) finger = FingerOf(std::nullopt);
    if (finger < 0) return;
    g_Fingers[static_cast<size_t>(finger)] = id;
    Touches::Down(finger, position);
}

void Up(int64_t id, Vector2 position) {
    int finger = FingerOf(id);
    if (finger < 0) return;
    g_Fingers[static_cast<size_t>(finger)].reset();
    Touches::Move(finger, position);
    Touches::Up(finger);
}

Vector2 MousePosition(int x, int y, SDL_Window* window) {
    int width = 1, height = 1; // in window units, which may be larger than pixels
    SDL_GetWindowSize(window, &width, &height);
    float scale = Screen::Size().y / static_cast<float>(height);
    return {static_cast<float>(x) * scale, static_cast<float>(height - y) * scale};
}

Vector2 FingerPosition(const SDL_TouchFingerEvent& finger) {
    return {finger.x * Screen::Size().x, (1 - finger.y) * Screen::Size().y};
}

void TakeKey(const SDL_Keysym& key) {
    if (key.scancode == SDL_SCANCODE_ESCAPE || key.scancode == SDL_SCANCODE_AC_BACK)
        Touches::PressKey(Touches::BackKey);
    else if (key.sym >= 'a' && key.sym <= 'z')
        Touches::PressKey(static_cast<char>(key.sym - 'a' + 'A'));
    else if (key.sym >= '0' && key.sym <= '9')
        Touches::PressKey(static_cast<char>(key.sym));
}

} // namespace

void CancelTouches() {
    g_Fingers = {};
    Touches::CancelAll();
}

void TakeTouchEvent(const SDL_Event& event, SDL_Window* window) {
    auto mouse = [&](const auto& at) { return MousePosition(at.x, at.y, window); };
    switch (event.type) {
    case SDL_FINGERDOWN: return Down(event.tfinger.fingerId, FingerPosition(event.tfinger));
    case SDL_FINGERMOTION: return Touches::Move(FingerOf(event.tfinger.fingerId), FingerPosition(event.tfinger));
    case SDL_FINGERUP: return Up(event.tfinger.fingerId, FingerPosition(event.tfinger));
    case SDL_MOUSEBUTTONDOWN:
        if (event.button.button == SDL_BUTTON_LEFT) Down(Mouse, mouse(event.button));
        return;
    case SDL_MOUSEMOTION: return Touches::Move(FingerOf(Mouse), mouse(event.motion));
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT) Up(Mouse, mouse(event.button));
        return;
    case SDL_MOUSEWHEEL:
        return Touches::TurnWheel({MousePosition(event.wheel.mouseX, event.wheel.mouseY, window),
                                   {event.wheel.preciseX, event.wheel.preciseY}});
    case SDL_KEYDOWN:
        if (!event.key.repeat) TakeKey(event.key.keysym);
        return;
    }
}

} // namespace engine
