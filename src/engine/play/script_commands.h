#pragma once

#include <functional>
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
};

// Words that make up one name or path: these may hold blanks.
std::string Joined(const ScriptCommands::Words& words);

} // namespace engine
