#include "engine/play/script_commands.h"

#include <map>

namespace engine {

static std::map<std::string, ScriptCommands::Command, std::less<>> g_Commands;

void ScriptCommands::Add(std::string name, std::function<void(const Words& words)> act, When when) {
    g_Commands.insert_or_assign(std::move(name), Command{std::move(act), when});
}

const ScriptCommands::Command* ScriptCommands::Find(std::string_view name) {
    auto found = g_Commands.find(name);
    return found == g_Commands.end() ? nullptr : &found->second;
}

std::string Joined(const ScriptCommands::Words& words) {
    std::string joined;
    for (const std::string& word : words) (joined += joined.empty() ? "" : " ") += word;
    return joined;
}

} // namespace engine
