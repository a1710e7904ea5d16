#pragma once

#include "engine/loop/routine.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// What a line of a script can do: "at 2 put Ball 3.2 1.0" calls the command `put`. The engine has its own; the game
// adds what only it can do. `--NAME` on the command line does a command after the script's last line.
class ScriptCommands {
public:
    // The words after its name. An error that leaves a command ends the run, with the error as the reason.
    using Words = std::vector<std::string>;
    enum class When { BeforeFrame, AfterFrame }; // the latter see what the frame has made of all that came before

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
        std::optional<bool> holds; // none when its object is missing: then "not" fails too
        std::string seen;          // for the failure's message
    };
    using Condition = std::function<Finding(const Words& words)>;
    static void AddCondition(std::string name, Condition condition);
    static const Condition* FindCondition(std::string_view name);
};

// Throws ArgumentError for any other word.
float ReadNumber(const std::string& word);
// Waits by the script's clock, which ignores the game's time scale.
Routine WaitSeconds(float seconds);

// Words that make up one name or path: these may hold blanks.
std::string Joined(const ScriptCommands::Words& words);

} // namespace engine
