#include "engine/basics/errors.h"
#include "engine/basics/registration.h"
#include "engine/play/script_commands.h"
#include "game/characters/mounts/character_trigger.h"
#include "game/characters/mounts/mount.h"
#include "hospital/authoring/furnishing.h"

namespace hospital {

// "give KEY to PATH" creates an item on the first empty body part at or below PATH that accepts it.
static void Give(const ScriptCommands::Words& words) {
    if (words.size() < 3 || words[1] != "to") throw ArgumentError("expected: give KEY to PATH");
    SceneObject& wearer = Furnishing::Find(Joined({words.begin() + 2, words.end()}));
    SceneObject& item = Furnishing::Create(words[0], wearer.Position());
    auto* mount = item.Get<Mount>();
    for (CharacterTrigger* trigger : wearer.All<CharacterTrigger>(In::ActiveBelow)) {
        if (!mount || trigger->GetMounted() || !trigger->CanMount(*mount)) continue;
        trigger->FastMount(*mount);
        return trigger->PostLoad(); // a glove hides the hand only on arrival, or after a load
    }
    throw ArgumentError(wearer.Path() + " has no free place for " + item.Name());
}

static void AddWearingCommands() { ScriptCommands::Add("give", Give); }
AT_REGISTRATION(AddWearingCommands)

} // namespace hospital
