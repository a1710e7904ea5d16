#pragma once

#include "engine/play/script_commands.h"

namespace engine {

class Component;
struct FieldTable;

// Adds the conditions that need no game: exists, active, inside, count, distance, place, field and logged.
void AddEngineConditions();

// Compares a value with the last two words of a condition, such as "> 0.5". Numbers are equal within 0.01.
ScriptCommands::Finding Compare(const std::string& value, const ScriptCommands::Words& words);

// Checks a condition of the form "OBJECT:Class.member OPERATOR VALUE". `check` gets the component, which is on the
// object or below it, and the member's path.
using MemberCheck = std::function<ScriptCommands::Finding(Component& component, const std::string& member)>;
ScriptCommands::Finding CheckComponent(const ScriptCommands::Words& words, const MemberCheck& check);

// Compares a member of a record ("m_Color.a", "m_Items.size", "m_Items.0") with the last two words.
ScriptCommands::Finding CompareMember(const FieldTable& table, void* record, const std::string& member,
                                      const ScriptCommands::Words& words);

} // namespace engine
