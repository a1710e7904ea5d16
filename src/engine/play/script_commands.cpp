/*
 * Holds the tables that connect the words of a script to the functions behind them, and a few
 * helpers for those functions. Commands, gestures and conditions have separate tables, shared by
 * the whole program; adding a name again replaces its entry. The lookups return pointers into the
 * maps, which stay valid while other names are added.
 */
#include "engine/play/script_commands.h"

#include "engine/basics/errors.h"
#include "engine/play/script.h"

#include <charconv>
#include <cmath>
#include <map>

namespace engine {

// std::less<> lets a string_view be looked up without building a string.
template <class T>
using ByName = std::map<std::string, T, std::less<>>;
static ByName<ScriptCommands::Command> g_Commands;
static ByName<ScriptCommands::Gesture> g_Gestures;
static ByName<ScriptCommands::Condition> g_Conditions;

template <class T>
static const T* FindIn(const ByName<T>& table, std::string_view name) {
    auto found = table.find(name);
    return found == table.end() ? nullptr : &found->second;
}

void ScriptCommands::Add(std::string name, std::function<void(const Words& words)> act, When when) {
    g_Commands.insert_or_assign(std::move(name), Command{std::move(act), when});
}

void ScriptCommands::AddGesture(std::string name, Gesture gesture) {
    g_Gestures.insert_or_assign(std::move(name), std::move(gesture));
}

void ScriptCommands::AddCondition(std::string name, Condition condition) {
    g_Conditions.insert_or_assign(std::move(name), std::move(condition));
}

const ScriptCommands::Command* ScriptCommands::Find(std::string_view name) { return FindIn(g_Commands, name); }
const ScriptCommands::Gesture* ScriptCommands::FindGesture(std::string_view name) { return FindIn(g_Gestures, name); }
const ScriptCommands::Condition* ScriptCommands::FindCondition(std::string_view name) {
    return FindIn(g_Conditions, name);
}

float ReadNumber(const std::string& word) {
    float number = 0;
    auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    // Parsing must reach the string's terminator, so "3x" is refused.
    if (error != std::errc() || *end) throw ArgumentError("expected a number, not " + word);
    return number;
}

Routine WaitSeconds(float seconds) {
    // Yields once per frame: 0.5 seconds take 30 frames, and zero or less ends at once without a
    // yield.
    for (long frames = std::lround(seconds * Script::FramesPerSecond); frames > 0; frames--) co_yield NextFrame;
}

std::string Joined(const ScriptCommands::Words& words) {
    std::string joined;
    for (const std::string& word : words) (joined += joined.empty() ? "" : " ") += word;
    return joined;
}

} // namespace engine
