#include "game/characters/mounts/hat_trigger.h"

#include "game/characters/body/character_flags.h"
#include "game/characters/face/character_hairs.h"
#include "game/characters/mounts/face_trigger.h"

namespace game {

FIELDS(HatMount, MountMinMaxScale, m_NoGlasses, m_HideHair, m_VirusProtective)

bool CharacterHatTrigger::CanMount(game::Mount& mount) {
    return dynamic_cast<HatMount*>(&mount) && GetTransformationResult(mount) && CharacterTrigger::CanMount(mount);
}

void CharacterHatTrigger::MountSilent(game::Mount& mount) {
    auto* hat = dynamic_cast<HatMount*>(&mount);
    if (hat && hat->NoGlasses())
        RunInCharacter<CharacterFaceTrigger>([](CharacterFaceTrigger& face) { face.UnMountForcedAll(); });
    if (hat && hat->MustHideHairs()) ShowHairs(false, false);
    Positionate(mount);
    CharacterTrigger::MountSilent(mount);
    if (hat && hat->IsVirusProtective()) SetFlag<VirusSafeHatProperty>(CharacterRoot(), true);
}

void CharacterHatTrigger::UnMount(game::Mount& mount, bool) {
    auto* hat = dynamic_cast<HatMount*>(&mount);
    if (hat && hat->MustHideHairs()) ShowHairs(true, false);
    CharacterFittingTrigger::UnMount(mount, false);
    if (hat && hat->IsVirusProtective()) SetFlag<VirusSafeHatProperty>(CharacterRoot(), false);
}

void CharacterHatTrigger::Positionate(game::Mount& mount) {
    ResetTransform();
    std::optional<ControllPointResult> fit = GetTransformationResult(mount);
    if (!fit) return;
    if (float limited = LimitScale(mount, fit->Scale.x); limited != fit->Scale.x) fit->Scale = {limited, limited, 1};
    fit->Pass(Host());

    const SceneObject& head = *Host().Parent();
    SceneObject* backPiece = ControllPointHelper::FindInObjectScope<HatBackMarker>(mount.Host());
    SceneObject* backOfHead = ControllPointHelper::FindInObjectScope<HatBackMarker>(head);
    if (backPiece && backOfHead)
        backPiece->SetLocalPosition(head.LocalPoint(backOfHead->Position()) - Vector3(0, 0, fit->Position.z));
}

std::optional<ControllPointResult> CharacterHatTrigger::GetTransformationResult(const game::Mount& m) const {
    if (!Host().Parent()) return std::nullopt;
    const SceneObject& head = *Host().Parent();
    std::optional<ControllPointResult> centred =
        ControllPointHelper::SinglePoint(m.Host(), HatMarkerType::Center, head);
    return centred ? centred : ControllPointHelper::DoublePoint(m.Host(), head);
}

void CharacterHatTrigger::ShowHairs(bool enable, bool fast) {
    RunInCharacter<CharacterHairs>([=](CharacterHairs& hair) { hair.ShowHairs(enable, fast); });
}

COMPONENTS(HatMount, CharacterHatTrigger)

} // namespace game
