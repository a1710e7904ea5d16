#include "game/characters/clothes/character_scale_part.h"

#include "game/characters/body/character_scelet.h"
#include "library/core/motion/tween_entities.h"

namespace game {

namespace {

constexpr float DisplacementShare = 0.2f;

SceneObject* PartOf(const CharacterScalePart& owner, Ref<SceneObject> CharacterScelet::*part) {
    SceneObject* found = nullptr;
    owner.Run<CharacterScelet>([&](CharacterScelet& scelet) { found = (scelet.*part).Get(); });
    return found;
}

} // namespace

FIELDS(CharacterScalePart, InteractableObject, m_Displacement, m_MinScale, m_Time, m_Scale)

void CharacterScalePart::SetScale(float sc, bool silent) {
    m_Scale = sc;
    SceneObject* part = GetTransform();
    if (!part) return;
    Vector3 scale{std::lerp(m_MinScale.x, 1.0f, sc), std::lerp(m_MinScale.y, 1.0f, sc), 1};
    Vector3 position = m_Displacement * ((1 - sc) * DisplacementShare);
    if (silent) {
        if (auto* running = part->Get<TweenAdaptive>()) running->Stop();
        part->SetLocalScale(scale);
        part->SetLocalPosition(position);
        return;
    }
    TweenAdaptive::Begin(*part)
        .New<LocalScaleTA>()
        .Set(scale, m_Time)
        .Next()
        .New<LocalPositionTA>()
        .Set(position, m_Time)
        .Next()
        .Go();
}

SceneObject* CharacterCoat::GetTransform() const { return PartOf(*this, &CharacterScelet::m_BodyCoat); }
SceneObject* CharacterTail::GetTransform() const { return PartOf(*this, &CharacterScelet::m_Tail); }

COMPONENTS(CharacterCoat, CharacterTail)

} // namespace game
