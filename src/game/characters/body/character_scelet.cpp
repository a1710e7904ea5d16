#include "game/characters/body/character_scelet.h"

#include "engine/objects/operations.h"
#include "game/characters/mounts/body_trigger.h"
#include "game/characters/mounts/fake_hands_trigger.h"
#include "game/characters/mounts/gloves_trigger.h"
#include "game/characters/mounts/hand_trigger.h"

namespace game {

FIELDS(CharacterScelet, InteractableObject, m_Model, m_Top, m_LegR1, m_LegR2, m_LegR3, m_LegL1, m_LegL2, m_LegL3,
       m_ArmL1, m_ArmL2, m_ArmLHand, m_ArmR1, m_ArmR2, m_ArmRHand, m_Skull, m_BodySkin, m_BodySprite, m_BodySprite2,
       m_BodyCoat, m_BodyCoatSprite, m_Tail, m_Skirt, m_SkirtBone, m_LegsMiddleSprite, m_LegRightSprite1,
       m_LegRightSprite2, m_LegRightSprite3Up, m_LegRightSprite3, m_LegLeftSprite1, m_LegLeftSprite2,
       m_LegLeftSprite3Up, m_LegLeftSprite3, m_ArmLeftSprite1, m_ArmLeftSprite2, m_ArmLeftSprite3, m_ArmRightSprite1,
       m_ArmRightSprite2, m_ArmRightSprite3, m_RightTrigger, m_LeftTrigger, m_BodyTrigger, m_RightGlovesTrigger,
       m_LeftGlovesTrigger, m_RightFakeHandsTrigger, m_LeftFakeHandsTrigger)
OPERATIONS(CharacterScelet, InteractableObject, AutoFound)

void CharacterScelet::AfterRead() {
    if (!m_Model && Host().Find("Scaler/Model/Body1")) AutoFound();
}

void CharacterScelet::AutoFound() {
    const std::string model = "Scaler/Model", hips = model + "/Body1/", chest = hips + "Spine1/Spine2/Spine3/";
    auto find = [this](const std::string& path) { return Host().Find(path); };
    // Returns the child `name` of joint `joint` (1 to 3) of a limb such as "LeftArm".
    auto onLimb = [&](std::string path, const std::string& limb, int joint, const std::string& name) {
        for (int i = 1; i <= joint; i++) path += limb + std::to_string(i) + " 1/";
        return find(path + name);
    };

    m_Model = find(model);
    m_Top = find(model + "/TopTransform");
    m_BodySkin = find(model + "/Body0");
    m_Skirt = find(model + "/Skirt");
    m_SkirtBone = find(hips + "SkirtUpPosition");
    m_BodySprite = find(chest + "UpperBodySprite");
    m_BodySprite2 = find(hips + "LowerBodySprite");
    m_BodyCoat = find(hips + "Spine1/Spine2/Coat");
    m_BodyCoatSprite = find(hips + "Spine1/Spine2/Coat/BodyCoatSprite");
    m_LegsMiddleSprite = find(hips + "LegsMiddleSprite");

    m_LegR1 = onLimb(hips, "RightLeg", 1, "Leg1");
    m_LegR2 = onLimb(hips, "RightLeg", 2, "Leg2");
    m_LegR3 = onLimb(hips, "RightLeg", 3, "Leg3");
    m_LegRightSprite1 = onLimb(hips, "RightLeg", 1, "RightSprite1");
    m_LegRightSprite2 = onLimb(hips, "RightLeg", 2, "RightSprite2");
    m_LegRightSprite3 = onLimb(hips, "RightLeg", 3, "RightSprite3");
    m_LegL1 = onLimb(hips, "LeftLeg", 1, "Leg1");
    m_LegL2 = onLimb(hips, "LeftLeg", 2, "Leg2");
    m_LegL3 = onLimb(hips, "LeftLeg", 3, "Leg3");
    m_LegLeftSprite1 = onLimb(hips, "LeftLeg", 1, "LeftSprite1");
    m_LegLeftSprite2 = onLimb(hips, "LeftLeg", 2, "LeftSprite2");
    m_LegLeftSprite3 = onLimb(hips, "LeftLeg", 3, "LeftSprite3");

    m_ArmR1 = onLimb(chest, "RightArm", 1, "Arm1");
    m_ArmR2 = onLimb(chest, "RightArm", 2, "Arm2");
    m_ArmRHand = onLimb(chest, "RightArm", 3, "H1/Hand");
    m_ArmRightSprite1 = onLimb(chest, "RightArm", 1, "RightSprite1");
    m_ArmRightSprite2 = onLimb(chest, "RightArm", 2, "RightSprite2");
    m_ArmRightSprite3 = onLimb(chest, "RightArm", 3, "H2/RightSprite3");
    m_ArmL1 = onLimb(chest, "LeftArm", 1, "Arm1");
    m_ArmL2 = onLimb(chest, "LeftArm", 2, "Arm2");
    m_ArmLHand = onLimb(chest, "LeftArm", 3, "H1/Hand");
    m_ArmLeftSprite1 = onLimb(chest, "LeftArm", 1, "LeftSprite1");
    m_ArmLeftSprite2 = onLimb(chest, "LeftArm", 2, "LeftSprite2");
    m_ArmLeftSprite3 = onLimb(chest, "LeftArm", 3, "H2/LeftSprite3");
}

std::vector<SceneObject*> CharacterSkeletonExtension::GetArmsParts(const CharacterScelet& skeleton) {
    return {skeleton.m_ArmR1.Get(), skeleton.m_ArmR2.Get(), skeleton.m_ArmRHand.Get(),
            skeleton.m_ArmL1.Get(), skeleton.m_ArmL2.Get(), skeleton.m_ArmLHand.Get()};
}

std::vector<SceneObject*> CharacterSkeletonExtension::GetLegsParts(const CharacterScelet& skeleton) {
    return {skeleton.m_LegR1.Get(), skeleton.m_LegR2.Get(), skeleton.m_LegR3.Get(),
            skeleton.m_LegL1.Get(), skeleton.m_LegL2.Get(), skeleton.m_LegL3.Get()};
}

std::vector<SceneObject*> CharacterSkeletonExtension::GetArmsAndLegs(const CharacterScelet& skeleton) {
    std::vector<SceneObject*> parts = GetArmsParts(skeleton);
    for (SceneObject* leg : GetLegsParts(skeleton)) parts.push_back(leg);
    return parts;
}

COMPONENTS(CharacterScelet)

} // namespace game
