#pragma once

#include "engine/data/after_read.h"
#include "game/world/objects/interactable_object.h"

#include <vector>

namespace game {

class CharacterFakeHandsTrigger;
class CharacterGlovesTrigger;
class CharacterTriggerBody;
class CharacterTriggerHand;

// The directory of a character's body, in which the other components look up its parts. Any part may be missing.
// "Left" and "Right" are the character's own: its left is the screen's right.
class CharacterScelet final : public InteractableObject, public IAfterRead {
public:
    Ref<SceneObject> m_Model, m_Top;
    // Bare skin, from the body outwards.
    Ref<SceneObject> m_LegR1, m_LegR2, m_LegR3, m_LegL1, m_LegL2, m_LegL3;
    Ref<SceneObject> m_ArmL1, m_ArmL2, m_ArmLHand, m_ArmR1, m_ArmR2, m_ArmRHand;
    Ref<SceneObject> m_Skull;
    Ref<SceneObject> m_BodySkin; // a skinned mesh, whose material also shows the top and the trousers

    // Where clothes put their sprites.
    Ref<SceneObject> m_BodySprite, m_BodySprite2; // upper and lower
    Ref<SceneObject> m_BodyCoat, m_BodyCoatSprite, m_Tail;
    Ref<SceneObject> m_Skirt, m_SkirtBone;
    Ref<SceneObject> m_LegsMiddleSprite;
    Ref<SceneObject> m_LegRightSprite1, m_LegRightSprite2, m_LegRightSprite3Up, m_LegRightSprite3;
    Ref<SceneObject> m_LegLeftSprite1, m_LegLeftSprite2, m_LegLeftSprite3Up, m_LegLeftSprite3;
    Ref<SceneObject> m_ArmLeftSprite1, m_ArmLeftSprite2, m_ArmLeftSprite3;
    Ref<SceneObject> m_ArmRightSprite1, m_ArmRightSprite2, m_ArmRightSprite3;

    Ref<CharacterTriggerHand> m_RightTrigger, m_LeftTrigger;
    Ref<CharacterTriggerBody> m_BodyTrigger;
    Ref<CharacterGlovesTrigger> m_RightGlovesTrigger, m_LeftGlovesTrigger;
    Ref<CharacterFakeHandsTrigger> m_RightFakeHandsTrigger, m_LeftFakeHandsTrigger;

    // Sets each part that has a standard path in the rig; a missing path sets null. Leaves the skull, the tail, the
    // upper shoe sprites and the triggers as they are.
    void AutoFound();
    // Calls AutoFound for a template that has the standard rig and doesn't set m_Model itself.
    void AfterRead() override;
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;
};

// Groups of bare-skin parts, right side first. A missing part is a null entry.
struct CharacterSkeletonExtension {
    static std::vector<SceneObject*> GetArmsParts(const CharacterScelet& skeleton);
    static std::vector<SceneObject*> GetLegsParts(const CharacterScelet& skeleton);
    static std::vector<SceneObject*> GetArmsAndLegs(const CharacterScelet& skeleton);
};

} // namespace game
