#include "game/characters/seats/character_seats.h"

#include "engine/drawing/skinned_mesh_renderer.h"
#include "engine/motion/particles.h"
#include "game/characters/body/character.h"
#include "game/characters/body/character_flags.h"
#include "game/characters/body/character_scelet.h"
#include "game/characters/clothes/character_scale_part.h"
#include "game/characters/face/character_emotions.h"
#include "game/world/objects/object_base.h"
#include "game/world/objects/object_bottom.h"
#include "game/world/snap/data_snapper_holder.h"
#include "game/world/snap/snapper.h"
#include "library/core/motion/animation_exts.h"

namespace game {

namespace {

constexpr float EmotionDelaySeconds = 0.3f;
constexpr float SplashDepth = -0.1f; // in front of the spot

void SetMouthBusy(const Snapper& character, bool busy) {
    SetFlag<DrinkAsSnappedProperty>(character, busy);
    SetFlag<EatAsSnappedProperty>(character, busy);
    SetFlag<EmoteAsSnappedProperty>(character, busy);
}

void SetEyes(const Snapper& character, CharacterEyesState state) {
    character.Run<CharacterEyes>([state](CharacterEyes& eyes) { eyes.SetAnimationState(state); });
}

} // namespace

FIELDS(SnapperHolderCharacter, SnapperHolder, m_Emotion, m_SnapParticles)
FIELDS(CharacterSnapperHolder, SnapperHolderCharacter, m_Eyes, m_RightHandBusy, m_LeftHandBusy, m_MouthBusy,
       m_SkirtHide, m_CoatHide, m_TailHide)

// ---- SnapperHolderCharacter

void SnapperHolderCharacter::PostLoad() {
    ToggleParticles(false);
    SnapperHolder::PostLoad();
}

bool SnapperHolderCharacter::CanSnap(Snapper& snapper) {
    return snapper.Get<CharacterBase>() && SnapperHolder::CanSnap(snapper);
}

void SnapperHolderCharacter::SnapSilent(Snapper& snapper) {
    ObjectBase* root = snapper.GetParentObject();
    m_SnappedCharacter = root ? root->Get<CharacterBase>() : nullptr;
    ToggleParticles(true);
    SnapperHolder::SnapSilent(snapper);
}

void SnapperHolderCharacter::PlayEffects(Snapper& snapper) {
    SnapperHolder::PlayEffects(snapper);
    PlayEmotion();
}

void SnapperHolderCharacter::Release(Snapper& snapper) {
    SnapperHolder::Release(snapper);
    ToggleParticles(false);
    m_SnappedCharacter = nullptr;
}

void SnapperHolderCharacter::PlayEmotion() {
    if (m_Emotion == ExpressionType::Null || !m_SnappedCharacter) return;
    m_SnappedCharacter->Run<CharacterAnimationSetEmotions>(
        [this](CharacterAnimationSetEmotions& face) { face.PlayEmotion(m_Emotion, EmotionDelaySeconds); });
}

void SnapperHolderCharacter::ToggleParticles(bool on) {
    for (Ref<Particles> particles : m_SnapParticles)
        if (particles) Misc::EnableEmission(*particles, on);
}

// ---- CharacterSnapperHolder

DataSnapperHolderAnimation* CharacterSnapperHolder::Parameters() const {
    return GetConvertedParameters<DataSnapperHolderAnimation>();
}

std::string CharacterSnapperHolder::GetStateName() const {
    const DataSnapperHolderAnimation* data = Parameters();
    return data && !data->m_StateName.empty() ? data->m_StateName.front() : "Idle";
}

void CharacterSnapperHolder::PostLoad() {
    SnapperHolderCharacter::PostLoad();
    for (Snapper* snapper : GetSnappedSnappers()) {
        if (!snapper) continue;
        if (m_SkirtHide) SetSkirt(false, *snapper);
        if (m_CoatHide) SetCoat(false, *snapper, true);
        if (m_TailHide) SetTail(false, *snapper, true);
    }
}

void CharacterSnapperHolder::SnapSilent(Snapper& snapper) {
    SnapperHolderCharacter::SnapSilent(snapper);
    SetFlag<LeftHandBusyProperty>(snapper, m_LeftHandBusy);
    SetFlag<RightHandBusyProperty>(snapper, m_RightHandBusy);
    SetEyes(snapper, m_Eyes);
    if (m_MouthBusy) SetMouthBusy(snapper, true);
    if (m_CoatHide) SetCoat(false, snapper, false);
    if (m_TailHide) SetTail(false, snapper, false);
}

void CharacterSnapperHolder::PlayEffects(Snapper& snapper) {
    SnapperHolderCharacter::PlayEffects(snapper);
    if (m_SkirtHide) SetSkirt(false, snapper);
}

void CharacterSnapperHolder::Release(Snapper& snapper) {
    SnapperHolderCharacter::Release(snapper);
    SetFlag<LeftHandBusyProperty>(snapper, false);
    SetFlag<RightHandBusyProperty>(snapper, false);
    SetEyes(snapper, CharacterEyesState::Auto);
    if (m_MouthBusy) SetMouthBusy(snapper, false); // first, or the face would refuse to reset
    snapper.Run<CharacterAnimationSetEmotions>([](CharacterAnimationSetEmotions& face) {
        face.PlayEmotion(ExpressionType::Null, CharacterEmotionsLoop::NoLoop);
    });
    if (m_SkirtHide) SetSkirt(true, snapper);
    if (m_CoatHide) SetCoat(true, snapper, false);
    if (m_TailHide) SetTail(true, snapper, false);
}

void CharacterSnapperHolder::SetCoat(bool shown, const Snapper& snapper, bool silent) {
    snapper.Run<CharacterCoat>([=](CharacterCoat& coat) { coat.SetScale(shown ? 1 : 0, silent); });
}

void CharacterSnapperHolder::SetTail(bool shown, const Snapper& snapper, bool silent) {
    snapper.Run<CharacterTail>([=](CharacterTail& tail) { tail.SetScale(shown ? 1 : 0, silent); });
}

void CharacterSnapperHolder::SetSkirt(bool shown, const Snapper& snapper) {
    snapper.Run<CharacterScelet>([shown](CharacterScelet& scelet) {
        if (auto* skirt = scelet.m_Skirt ? scelet.m_Skirt->Get<SkinnedMeshRenderer>() : nullptr)
            skirt->SetEnabled(shown);
    });
}

// ---- WaterLevelSnapperHolder

// The spot moves first, or it would take the character along in one frame.
bool WaterLevelSnapperHolder::SetPlacementOnSnap(Snapper& snapper, SceneObject&, bool) {
    PlaceSpots(snapper);
    return false;
}

void WaterLevelSnapperHolder::SnapSilent(Snapper& snapper) {
    PlaceSpots(snapper);
    CharacterSnapperHolder::SnapSilent(snapper);
}

void WaterLevelSnapperHolder::PlaceSpots(const Snapper& snapper) {
    float feet = 0;
    if (ObjectBase* root = snapper.GetParentObject())
        root->Run<ObjectBottom>([&feet](ObjectBottom& bottom) { feet = bottom.GetOffset().y; });
    for (Ref<SceneObject> spot : m_SnapTransforms)
        if (spot) spot->SetLocalPosition({0, -feet, 0});
}

SceneObject* WaterLevelSnapperHolder::PlayDefaultParticles(SceneObject& snapper) {
    SceneObject* spot = snapper.Parent();
    DataSnapperHolder* data = SnapperHolder::Parameters();
    if (!spot || !data) return nullptr;
    Vector3 place = spot->LocalPosition() + Vector3(0, 0, SplashDepth);
    snapper.ForEach<ObjectBottom>(In::Object, [&place](ObjectBottom& bottom) { place.y += bottom.GetOffset().y; });
    data->m_EffectPlayer.Play(spot, place);
    return nullptr;
}

COMPONENTS(SnapperHolderCharacter, CharacterSnapperHolder, WaterLevelSnapperHolder)

} // namespace game
