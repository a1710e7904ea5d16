#include "game/characters/body/character.h"

#include "engine/drawing/sprite_renderer.h"
#include "game/characters/body/character_scelet.h"
#include "game/characters/body/data_character.h"
#include "game/characters/body/object_properties.h"
#include "game/characters/health/character_virus_infection_manager.h"
#include "game/world/physics/physics_body.h"

namespace game {

FIELDS(Character, CharacterBase, m_VirusManager, m_Properties, m_ClickColliders)

DataCharacterPrimitive* CharacterBase::Parameters() const { return GetConvertedParameters<DataCharacterPrimitive>(); }

DataCharacterHuman* Character::Parameters() const { return GetConvertedParameters<DataCharacterHuman>(); }

void Character::ApplyCharacterColor() {
    const DataCharacterHuman* human = Parameters();
    if (!human) return;
    Run<CharacterScelet>([color = human->m_BodyColor](CharacterScelet& scelet) {
        // The renderer's own colour would tint the clothes as well.
        if (Renderer* skin = scelet.m_BodySkin ? scelet.m_BodySkin->Get<Renderer>() : nullptr)
            skin->OwnMaterial().m_Color = color;
        std::vector<SceneObject*> parts = CharacterSkeletonExtension::GetArmsAndLegs(scelet);
        parts.push_back(scelet.m_Skull.Get());
        for (SceneObject* part : parts)
            if (SpriteRenderer* sprite = part ? part->Get<SpriteRenderer>() : nullptr) sprite->m_Color = color;
    });
}

void Character::EnableColliders(bool value) {
    for (Ref<PhysicsBody> body : m_ClickColliders)
        if (body) body->EnableBy(value, "");
}

COMPONENTS(CharacterBase, Character)

} // namespace game
