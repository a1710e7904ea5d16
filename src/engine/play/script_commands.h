#pragma once

#include "engine/objects/routine.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The registry of script commands: "at 2 put Ball 3.2 1.0" calls the command `put`. The engine and the game each add
// their own. `--NAME` on the command line runs a command after the script's last line.
class ScriptCommands {
public:
    // The words after the command's name. If a command throws, the run fails with that error.
    using Words = std::vector<std::string>;
    enum class When { BeforeFrame, AfterFrame }; // AfterFrame commands see the frame's results

    struct Command {
        std::function<void(const Words& words)> act;
        When when;
    };
    static void Add(std::string name, std::function<void(const Words& words)> act, When when = When::BeforeFrame);
    static const Command* Find(std::string_view name);

    // A gesture takes several frames, and the script waits for its end: "drag Ball onto Basket".
    using Gesture = std::function<Routine(Words words)>;
    static void AddGesture(std::string name, Gesture gesture);
    static const Gesture* FindGesture(std::string_view name);

    // A condition is checked by `expect` and waited for by `until`, with or without a "not" before it.
    struct Finding {
        std::optional<bool> holds; // nullopt if its object is missing: then "not" fails too
        std::string seen;          // for the failure's message
    };
    using Condition = std::function<Finding(const Words& words)>;
    static void AddCondition(std::string name, Condition condition);
    static const Condition* FindCondition(std::string_view name);
};

// Parses a number. Throws ArgumentError if the word isn't one.
float ReadNumber(const std::string& word);
// Waits by the script's clock, which ignores the game's time scale.
Routine WaitSeconds(float seconds);

// Joins words into one name or path, which may contain spaces.
std::string Joined(const ScriptCommands::Words& words);

} // namespace engine
