#include "engine/basics/errors.h"
#include "engine/basics/registration.h"
#include "engine/play/script_commands.h"
#include "game/characters/health/character_virus_infection_manager.h"
#include "hospital/authoring/furnishing.h"

namespace hospital {

static VirusType VirusNamed(const std::string& name) {
    for (const EnumName& known : NamesOf<VirusType>())
        if (known.name == name) return static_cast<VirusType>(known.value);
    throw ArgumentError("there is no illness named " + name);
}

// "infect PERSON ILLNESS" makes a person ill at once, germs included.
static void Infect(const ScriptCommands::Words& words) {
    if (words.size() != 2) throw ArgumentError("expected: infect PERSON ILLNESS");
    auto* health = Furnishing::Find(words[0]).Get<CharacterVirusInfectionManager>();
    if (!health) throw ArgumentError(words[0] + " can't fall ill");
    health->TryInfect(VirusNamed(words[1]), *health);
    health->Distribute(true);
}

static void AddIllnessCommand() { ScriptCommands::Add("infect", Infect); }
AT_REGISTRATION(AddIllnessCommand)

} // namespace hospital
