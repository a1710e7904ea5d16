#include "game/characters/mounts/gloves_trigger.h"

#include "game/characters/body/character_flags.h"
#include "game/characters/health/mask_marker.h"
#include "library/core/motion/tween_entities.h"
#include "library/core/transform_exts.h"

namespace game {

namespace {

constexpr float GlideSeconds = 0.3f;

} // namespace

FIELDS(GlovesMount, Mount, m_GloveEnd)

void GlovesMount::OnMountedSilent(CharacterTrigger& trigger) {
    Mount::OnMountedSilent(trigger);
    auto* hand = dynamic_cast<CharacterGlovesTrigger*>(&trigger);
    if (!m_GloveEnd || !hand || !hand->GetGlovesEndTransform()) return;
    m_GloveEnd->SetParent(hand->GetGlovesEndTransform());
    TweenAdaptive& tween = TweenAdaptive::Begin(*m_GloveEnd);
    tween.New<LocalPositionTA>().Set({}, GlideSeconds);
    tween.New<LocalRotationTA>().Set({}, GlideSeconds);
    tween.New<LocalScaleTA>().Set(Vector3::One(), GlideSeconds);
    tween.Go();
}

void GlovesMount::OnUnMounted(CharacterTrigger& trigger) {
    Mount::OnUnMounted(trigger);
    if (!m_GloveEnd) return;
    m_GloveEnd->SetParent(&Host());
    Misc::TransformIdentity(*m_GloveEnd);
}

FIELDS(CharacterGlovesTrigger, CharacterHoverTrigger, m_HandSpriteTransform, m_GloveEnd)

void CharacterGlovesTrigger::PostLoad() {
    CharacterTrigger::PostLoad();
    if (m_MountedObject) ShowHand(false);
}

void CharacterGlovesTrigger::Mount(game::Mount& mount) {
    CharacterTrigger::Mount(mount);
    RefreshHandsCenter();
}

void CharacterGlovesTrigger::MountSilent(game::Mount& mount) {
    CharacterTrigger::MountSilent(mount);
    if (mount.Get<MaskMarker>()) SetFlag<VirusSafeGlovesProperty>(CharacterRoot(), true);
}

void CharacterGlovesTrigger::UnMount(game::Mount& mount, bool) {
    CharacterTrigger::UnMount(mount, false);
    ShowHand(true);
    if (mount.Get<MaskMarker>()) SetFlag<VirusSafeGlovesProperty>(CharacterRoot(), false);
}

void CharacterGlovesTrigger::PlayEffects(game::Mount& mount) {
    CharacterTrigger::PlayEffects(mount);
    ShowHand(false);
}

void CharacterGlovesTrigger::ShowHand(bool show) {
    if (m_HandSpriteTransform) m_HandSpriteTransform->SetActive(show);
}

COMPONENTS(GlovesMount, CharacterGlovesTrigger)

} // namespace game
