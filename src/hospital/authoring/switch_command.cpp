#include "engine/basics/errors.h"
#include "engine/basics/registration.h"
#include "engine/play/script_commands.h"
#include "game/abilities/switches/two_state_objects.h"
#include "hospital/authoring/furnishing.h"

namespace hospital {

namespace {

// "switch on PATH" and "switch off PATH" open and close a door, or set any other switch, at once.
void Switch(const ScriptCommands::Words& words) {
    if (words.size() < 2 || (words[0] != "on" && words[0] != "off"))
        throw ArgumentError("expected: switch on PATH, or switch off PATH");
    SceneObject& object = Furnishing::Find(Joined({words.begin() + 1, words.end()}));
    auto* target = object.Get<Simple2StatesObject>();
    if (!target) throw ArgumentError(object.Path() + " is not a switch");
    target->SetOn(words[0] == "on", true);
}

void AddSwitchCommand() { ScriptCommands::Add("switch", Switch); }

} // namespace

AT_REGISTRATION(AddSwitchCommand)

} // namespace hospital
