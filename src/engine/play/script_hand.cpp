/*
 * Turns a script's finger commands into touches. Each change goes both to `g_Hand`, which keeps a
 * finger's position and the countdown of a tap, and to `Touches`, which knows whether the finger
 * is down. `Step` runs ahead of a frame's due lines: it lifts taps that are over and glides held
 * fingers towards their next `move`, whose own line then makes the last step.
 */
#include "engine/play/script_hand.h"

#include "engine/basics/errors.h"
#include "engine/play/places.h"
#include "engine/play/script_commands.h"
#include "engine/touch/touches.h"

#include <array>

namespace engine {

namespace {

constexpr int TapFrames = 6; // as quick as a player's tap

struct Finger {
    Vector2 position;
    int liftIn = 0; // frames until a tap is over
};
std::array<Finger, Touches::MaxFingers> g_Hand;

int FingerNumber(const ScriptCommands::Words& words) {
    if (words.empty() || words[0].size() != 1 || words[0][0] < '0' || words[0][0] > '9')
        throw ArgumentError("expected a finger, 0 to 9");
    return words[0][0] - '0';
}

std::string PlaceAfterFinger(const ScriptCommands::Words& words) { return Joined({words.begin() + 1, words.end()}); }

// Moves the finger part of the way, so that it arrives when the line is due.
void Glide(int finger, const Script::Line& move, int framesLeft) {
    try {
        Vector2 from = g_Hand[static_cast<size_t>(finger)].position;
        Vector2 to = FindPlace(PlaceAfterFinger({move.words.begin() + 1, move.words.end()}));
        // With 3 frames left the finger goes a quarter of the way, then a third and then half of
        // what remains, and the line itself covers the rest: four equal steps if the target stands
        // still. The place is looked up again each time, so the finger follows a target that
        // moves.
        ScriptHand::Move(finger, from + (to - from) / static_cast<float>(framesLeft + 1));
    } catch (const Exception&) { // the target may still appear; if not, the line itself will fail
    }
}

void Tap(Vector2 position) {
    int finger = 0;
    while (Touches::IsDown(finger)) finger++;
    if (finger == Touches::MaxFingers) throw Exception("no finger is free to tap");
    ScriptHand::PutDown(finger, position, TapFrames);
}

// An `up` or `down` of the same finger ends the search, because a `move` after it belongs to
// another touch.
const Script::Line* NextMove(std::span<const Script::Line> coming, int finger) {
    for (const auto& line : coming) {
        const auto& words = line.words;
        if (words.size() < 2 || words[1] != std::to_string(finger)) continue;
        if (words[0] == "move") return &line;
        if (words[0] == "up" || words[0] == "down") return nullptr;
    }
    return nullptr;
}

} // namespace

void ScriptHand::PutDown(int finger, Vector2 position, int liftIn) {
    g_Hand[static_cast<size_t>(finger)] = {position, liftIn};
    Touches::Down(finger, position);
}

void ScriptHand::Move(int finger, Vector2 position) {
    g_Hand[static_cast<size_t>(finger)].position = position;
    Touches::Move(finger, position);
}

void ScriptHand::Lift(int finger) {
    // Without this, `Step` would lift the finger a second time and `AtRest` would go on waiting
    // for it.
    g_Hand[static_cast<size_t>(finger)].liftIn = 0;
    Touches::Up(finger);
}

Vector2 ScriptHand::Position(int finger) { return g_Hand[static_cast<size_t>(finger)].position; }

bool ScriptHand::AtRest() {
    // A finger held by `down` has a countdown of 0, so it doesn't delay the end of the script.
    return std::ranges::none_of(g_Hand, [](const Finger& finger) { return finger.liftIn > 0; });
}

void ScriptHand::Step(std::span<const Script::Line> coming, int frame) {
    for (int number = 0; number < Touches::MaxFingers; number++) {
        Finger& finger = g_Hand[static_cast<size_t>(number)];
        // A tap starts at 6 after this frame's `Step`, so the sixth `Step` from then lifts it.
        // Lifting comes before the check below, so that a lifted finger isn't moved.
        if (finger.liftIn > 0 && --finger.liftIn == 0) Lift(number);
        if (!Touches::IsDown(number)) continue;
        const Script::Line* move = NextMove(coming, number);
        if (move && move->frame > frame) Glide(number, *move, move->frame - frame);
    }
}

void ScriptHand::AddCommands() {
    using Words = ScriptCommands::Words;
    auto down = [](const Words& words) { PutDown(FingerNumber(words), FindPlace(PlaceAfterFinger(words)), 0); };
    auto move = [](const Words& words) { Move(FingerNumber(words), FindPlace(PlaceAfterFinger(words))); };
    ScriptCommands::Add("down", down);
    ScriptCommands::Add("move", move);
    ScriptCommands::Add("up", [](const Words& words) { Lift(FingerNumber(words)); });
    ScriptCommands::Add("tap", [](const Words& words) { Tap(FindPlace(Joined(words))); });
}

} // namespace engine
