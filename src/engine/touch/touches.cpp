#include "engine/touch/touches.h"

#include <array>
#include <deque>
#include <string>
#include <utility>

namespace engine {

namespace {

struct Finger {
    struct Change {
        TouchPhase phase;
        Vector2 position;
    };
    std::deque<Change> untold;
    bool down = false;      // physically
    bool toldDown = false;  // as last reported to the game
    Vector2 position, told; // actual, and last reported
};

struct State {
    std::array<Finger, Touches::MostFingers> fingers;
    std::vector<Touch> now;
    float mouseX = 0;
    std::string keys, untoldKeys;
    std::vector<WheelTurn> wheel, untoldWheel;
};
State g_Touches;

Finger* Find(int finger) {
    return finger >= 0 && finger < Touches::MostFingers ? &g_Touches.fingers[static_cast<size_t>(finger)] : nullptr;
}

void End(int number, TouchPhase phase) {
    Finger* finger = Find(number);
    if (!finger || !finger->down) return;
    finger->down = false;
    finger->untold.push_back({phase, finger->position});
}

// Returns the finger's next change. Movements are merged; each begin and each end gets its own frame.
TouchPhase TakeChange(Finger& finger) {
    Vector2 before = finger.told;
    while (!finger.untold.empty()) {
        auto change = finger.untold.front();
        finger.untold.pop_front();
        finger.told = change.position;
        if (change.phase != TouchPhase::Moved) return change.phase;
    }
    return finger.told == before ? TouchPhase::Resting : TouchPhase::Moved;
}

} // namespace

const std::vector<Touch>& Touches::Now() { return g_Touches.now; }
float Touches::MouseX() { return g_Touches.mouseX; }
const std::vector<WheelTurn>& Touches::Wheel() { return g_Touches.wheel; }
bool Touches::KeyPressed(char key) { return g_Touches.keys.find(key) != std::string::npos; }

void Touches::Down(int number, Vector2 position) {
    Finger* finger = Find(number);
    if (!finger) return;
    End(number, TouchPhase::Ended);
    finger->down = true;
    finger->position = position;
    finger->untold.push_back({TouchPhase::Began, position});
}

void Touches::Move(int number, Vector2 position) {
    Finger* finger = Find(number);
    if (!finger || !finger->down) return;
    finger->position = position;
    finger->untold.push_back({TouchPhase::Moved, position});
}

void Touches::Up(int finger) { End(finger, TouchPhase::Ended); }
void Touches::Cancel(int finger) { End(finger, TouchPhase::Cancelled); }

void Touches::CancelAll() {
    for (int finger = 0; finger < MostFingers; finger++) Cancel(finger);
}

void Touches::PressKey(char key) { g_Touches.untoldKeys += key; }
void Touches::TurnWheel(WheelTurn turn) { g_Touches.untoldWheel.push_back(turn); }

bool Touches::IsDown(int number) {
    Finger* finger = Find(number);
    return finger && finger->down;
}

void Touches::TakeFrame() {
    g_Touches.keys = std::exchange(g_Touches.untoldKeys, {});
    g_Touches.wheel = std::exchange(g_Touches.untoldWheel, {});
    g_Touches.now.clear();
    g_Touches.mouseX = 0;
    for (int number = 0; number < MostFingers; number++) {
        Finger& finger = *Find(number);
        if (!finger.toldDown && finger.untold.empty()) continue;
        float before = finger.told.x;
        TouchPhase phase = TakeChange(finger);
        finger.toldDown = phase != TouchPhase::Ended && phase != TouchPhase::Cancelled;
        if (g_Touches.mouseX == 0 && phase != TouchPhase::Began) g_Touches.mouseX = (finger.told.x - before) / 20;
        g_Touches.now.push_back({number, phase, finger.told});
    }
}

void Touches::Clear() { g_Touches = {}; }

} // namespace engine
