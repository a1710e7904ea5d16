// The furnishing command for the selection bar. content/furnishing/README.md describes it.
#include "engine/basics/errors.h"
#include "engine/basics/registration.h"
#include "engine/play/script_commands.h"
#include "game/world/selection/character_selection.h"
#include "game/world/selection/object_to_gui.h"
#include "hospital/authoring/furnishing.h"

namespace hospital {

// "stow PATH" moves a person or a thing from the floor in view to the right end of the bar's row.
static void Stow(const ScriptCommands::Words& words) {
    const Vector3 FarRight{10000, 0, 0}; // the row is sorted by x
    SceneObject& object = Furnishing::Find(Joined(words));
    auto* look = object.Get<ObjectToGUIBase>();
    if (!look) throw ArgumentError(object.Name() + " has no ObjectToGUIBase");
    CharacterSelection::Instance->Stow(*look, FarRight);
}

static void AddBarCommands() { ScriptCommands::Add("stow", Stow); }
AT_REGISTRATION(AddBarCommands)

} // namespace hospital
