#include "game/abilities/ropes/distance_unmount.h"

#include "game/abilities/ropes/verlet_behaviour_models.h"
#include "game/characters/mounts/character_trigger.h"
#include "game/characters/mounts/mount.h"

namespace game {

FIELDS(MoveBackVerletDynamicDistanceUnmount, AdvancedSceneBehaviour, m_BehaviourModel)

void MoveBackVerletDynamicDistanceUnmount::PhysicsStep() {
    MoveBackVerletDynamicBehaviourModel& model = *m_BehaviourModel;
    if (model.GetCurModelType() != "IdleAfterMount") return;
    Vector3 reach = model.GetDistanceTestTransform().Position() - model.GetDistanceTestOrigin().Position();
    if (reach.XY().Length() <= model.GetDistance()) return;
    // The trigger has to let go as well, and can only be found while the end is still its child.
    Run<Mount>([](Mount& mount) {
        if (CharacterTrigger* trigger = mount.GetTrigger()) trigger->UnMount(mount, false);
    });
    model.CreatePlacementModel("PostDrag", "");
}

COMPONENTS(MoveBackVerletDynamicDistanceUnmount)

} // namespace game
