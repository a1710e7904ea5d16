#include "game/characters/mounts/face_trigger.h"

#include "game/characters/body/character_flags.h"
#include "game/characters/health/mask_marker.h"
#include "game/characters/mounts/control_points.h"
#include "game/characters/mounts/hat_trigger.h"

#include <cmath>
#include <map>

namespace game {

bool CharacterFaceTrigger::CanMount(game::Mount& mount) {
    return dynamic_cast<FaceMount*>(&mount) && CharacterTrigger::CanMount(mount);
}

void CharacterFaceTrigger::MountSilent(game::Mount& mount) {
    RunInCharacter<CharacterHatTrigger>([](CharacterHatTrigger& head) {
        auto* hat = dynamic_cast<HatMount*>(head.GetMounted());
        if (hat && hat->NoGlasses()) head.UnMountForcedAll();
    });
    CharacterTrigger::MountSilent(mount);
    Positionate(mount);
    if (mount.Get<MaskMarker>()) SetFlag<VirusSafeFaceProperty>(CharacterRoot(), true);
}

void CharacterFaceTrigger::UnMount(game::Mount& mount, bool) {
    CharacterFittingTrigger::UnMount(mount, false);
    if (mount.Get<MaskMarker>()) SetFlag<VirusSafeFaceProperty>(CharacterRoot(), false);
}

// Inactive eye markers count too: expressions switch the eyes off.
void CharacterFaceTrigger::Positionate(game::Mount& mount) {
    ResetTransform();
    std::optional<MarkerPair> lenses = ControllPointHelper::FindPair<FaceMarker>(mount.Host(), mount.Host());
    if (!lenses) return;
    std::map<FaceMarkerType, Vector3> eyes;
    RunInCharacter<FaceMarker>([&](FaceMarker& eye) { eyes[eye.Type] = Host().LocalPoint(eye.Host().Position()); });

    using enum FaceMarkerType;
    if (eyes.contains(Left) && eyes.contains(Right)) return FitPair(mount, *lenses, {eyes[Left], eyes[Right]});
    float worldScale = std::abs(Host().Scale().x);
    if (!eyes.contains(SingleEye) || !std::isnormal(worldScale)) return;
    Host().SetLocalScale(Vector3::One() / worldScale);
    Shift(-lenses->Middle().XY());
}

COMPONENTS(FaceMount, CharacterFaceTrigger)

} // namespace game
