#include "game/characters/mounts/mouth_trigger.h"

#include "game/characters/body/character_flags.h"
#include "game/characters/health/mask_marker.h"
#include "game/characters/mounts/control_points.h"

#include <map>

namespace game {

bool CharacterMouthTrigger::CanMount(game::Mount& mount) {
    return dynamic_cast<MouthMount*>(&mount) && CharacterTrigger::CanMount(mount);
}

void CharacterMouthTrigger::MountSilent(game::Mount& mount) {
    CharacterTrigger::MountSilent(mount);
    Positionate(mount);
    if (mount.Get<MaskMarker>()) SetFlag<VirusSafeMaskProperty>(CharacterRoot(), true);
}

void CharacterMouthTrigger::UnMount(game::Mount& mount, bool) {
    CharacterFittingTrigger::UnMount(mount, false);
    if (mount.Get<MaskMarker>()) SetFlag<VirusSafeMaskProperty>(CharacterRoot(), false);
}

// Skips the item's own markers: one without an ObjectBase is in the character's scope once it is worn.
void CharacterMouthTrigger::Positionate(game::Mount& mount) {
    ResetTransform();
    std::map<MouthMarkerType, Vector3> corners;
    RunInCharacter<MouthMarker>([&](MouthMarker& corner) {
        const SceneObject& at = corner.Host();
        if (!at.IsBelow(mount.Host()) && ControllPointHelper::IsActiveBelow(at, CharacterRoot().Host()))
            corners[corner.Type] = Host().LocalPoint(at.Position());
    });
    std::optional<MarkerPair> item = ControllPointHelper::FindPair<MouthMarker>(mount.Host(), mount.Host());
    if (item && corners.size() == 2)
        FitPair(mount, *item, {corners[MouthMarkerType::Left], corners[MouthMarkerType::Right]});
}

COMPONENTS(MouthMount, CharacterMouthTrigger)

} // namespace game
