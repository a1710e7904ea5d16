/*
 * Gives each rope component an address in the saved state, from which VerletSystem::Load finds it
 * again: the host's path and the index on that host. Renaming hosts or reordering their components
 * therefore detaches older states.
 */
#include "game/abilities/ropes/verlet_object.h"

#include "game/abilities/ropes/verlet_system.h"

namespace game {

void VerletObject::BaseSave(VerletSaveEntity& entity, std::string state) const {
    entity = {GetSequenceIndex(), GetPath(), std::move(state)};
}

int32_t VerletObject::GetSequenceIndex() const {
    std::vector<VerletObject*> siblings = Host().All<VerletObject>(In::Object);
    return static_cast<int32_t>(std::ranges::find(siblings, this) - siblings.begin());
}

// A host Knot under End, which is under the system's host, gives "End/Knot"; the system's own host
// gives "".
std::string VerletObject::GetPath() const {
    std::string path;
    for (const SceneObject* at = &Host(); at && !at->Get<VerletSystem>(); at = at->Parent())
        path = "/" + at->Name() + path;
    return path.empty() ? path : path.substr(1);
}

} // namespace game
