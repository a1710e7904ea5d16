#include "hospital/authoring/clothes_build_center.h"

#include "engine/drawing/sprite.h"
#include "engine/motion/clip.h"
#include "engine/objects/world.h"
#include "game/characters/body/character_scelet.h"
#include "game/characters/clothes/character_clothes.h"
#include "game/characters/clothes/clothes_methods.h"

namespace hospital {

FIELDS(CB_Data, AdvancedSceneBehaviour, m_Data, m_DataList)
FIELDS(CB_Templates, AdvancedSceneBehaviour, m_MasterTemplate, m_BodyTemplate, m_LegsTemplate, m_ShoesTemplate,
       NonEmpty(m_EmptyClothesData))
FIELDS(CB_Parts, AdvancedSceneBehaviour, m_BreastSprite, m_AllowPantsUp, m_UpperBodySprite, m_PantsBody,
       m_LegsMiddleSprite, m_LowerBodySprite, m_CapeSprite, m_SkirtSprite, m_Arm1SpriteRB, m_Arm1SpriteR,
       m_Arm2SpriteRB, m_Arm2SpriteR, m_Arm3SpriteRB, m_Arm3SpriteR, m_Arm1SpriteLB, m_Arm1SpriteL, m_Arm2SpriteLB,
       m_Arm2SpriteL, m_Arm3SpriteLB, m_Arm3SpriteL, m_Leg1SpriteRB, m_Leg1SpriteR, m_Leg2SpriteRB, m_Leg2SpriteR,
       m_Leg3SpriteRB, m_Leg3SpriteRUp, m_Leg3SpriteR, m_Leg1SpriteLB, m_Leg1SpriteL, m_Leg2SpriteLB, m_Leg2SpriteL,
       m_Leg3SpriteLB, m_Leg3SpriteLUp, m_Leg3SpriteL)
FIELDS(CB_Export, AdvancedSceneBehaviour, m_FullTopColor, m_FullDownColor, m_BodyTopColor, m_BodyDownColor,
       m_LegsTopColor, m_legsDownColor)
FIELDS(CB_Animation, AdvancedSceneBehaviour, m_Clips, m_Static, m_ClothesPose)

static constexpr float MarkerRadius = 0.05f;

void CB_Data::EditedStep() {
    Run<CB_Parts>([this](CB_Parts& parts) { parts.RefreshFromData(m_Data.Get()); });
}

// Pairs each value with its field in the data, for copying in either direction.
template <class Self, class Clothes, class CopySprite, class CopyFlag>
void CB_Parts::ForEachValue(Self& self, Clothes& data, CopySprite sprite, CopyFlag flag) {
    sprite(self.m_BreastSprite, data.m_BreastSprite);
    sprite(self.m_UpperBodySprite, data.m_UpperBodySprite);
    sprite(self.m_PantsBody, data.m_PantsBody);
    sprite(self.m_LegsMiddleSprite, data.m_LegsMiddleSprite);
    sprite(self.m_LowerBodySprite, data.m_LowerBodySprite);
    sprite(self.m_CapeSprite, data.m_CapeSprite);
    sprite(self.m_SkirtSprite, data.m_SkirtSprite);
    sprite(self.m_Arm1SpriteR, data.m_Arm1SpriteR);
    sprite(self.m_Arm2SpriteR, data.m_Arm2SpriteR);
    sprite(self.m_Arm3SpriteR, data.m_Arm3SpriteR);
    sprite(self.m_Arm1SpriteL, data.m_Arm1SpriteL);
    sprite(self.m_Arm2SpriteL, data.m_Arm2SpriteL);
    sprite(self.m_Arm3SpriteL, data.m_Arm3SpriteL);
    sprite(self.m_Leg1SpriteR, data.m_Leg1SpriteR);
    sprite(self.m_Leg2SpriteR, data.m_Leg2SpriteR);
    sprite(self.m_Leg3SpriteRUp, data.m_Leg3SpriteRUp);
    sprite(self.m_Leg3SpriteR, data.m_Leg3SpriteR);
    sprite(self.m_Leg1SpriteL, data.m_Leg1SpriteL);
    sprite(self.m_Leg2SpriteL, data.m_Leg2SpriteL);
    sprite(self.m_Leg3SpriteLUp, data.m_Leg3SpriteLUp);
    sprite(self.m_Leg3SpriteL, data.m_Leg3SpriteL);
    flag(self.m_Arm1SpriteRB, data.m_ArmRight1);
    flag(self.m_Arm2SpriteRB, data.m_ArmRight2);
    flag(self.m_Arm3SpriteRB, data.m_ArmRight3);
    flag(self.m_Arm1SpriteLB, data.m_ArmLeft1);
    flag(self.m_Arm2SpriteLB, data.m_ArmLeft2);
    flag(self.m_Arm3SpriteLB, data.m_ArmLeft3);
    flag(self.m_Leg1SpriteRB, data.m_LegRight1);
    flag(self.m_Leg2SpriteRB, data.m_LegRight2);
    flag(self.m_Leg3SpriteRB, data.m_LegRight3);
    flag(self.m_Leg1SpriteLB, data.m_LegLeft1);
    flag(self.m_Leg2SpriteLB, data.m_LegLeft2);
    flag(self.m_Leg3SpriteLB, data.m_LegLeft3);
}

void CB_Parts::PassFromDataToValues(const DataClothes* data) {
    const DataClothes blank;
    ForEachValue(
        *this, data ? *data : blank, [](Ref<Sprite>& value, const Ref<Sprite>& stored) { value = stored; },
        [data](bool& isAbove, const TransformStruct& limb) { isAbove = !data || !limb.m_HideUnder; });
    if (data) m_AllowPantsUp = data->m_AllowPantsUp;
}

void CB_Parts::PassFromValuesToData(DataClothes* data) const {
    if (!data) return;
    ForEachValue(
        *this, *data, [](const Ref<Sprite>& value, Ref<Sprite>& stored) { stored = value; },
        [](bool isAbove, TransformStruct& limb) { limb.m_HideUnder = !isAbove; });
    data->m_AllowPantsUp = m_AllowPantsUp;
}

void CB_Parts::RefreshFromData(const DataClothes* data) {
    const DataClothes& source = data ? *data : *Ref(Get<CB_Templates>())->GetEmptyClothesData();
    Ref<DataClothes> previous = std::exchange(m_NewData, Ref(new DataClothes));
    source.CopyTo(*m_NewData);
    PassFromDataToValues(data);
    if (!data) PassFromValuesToData(m_NewData.Get());
    World::DestroyNow(previous); // last, because it may be `data`
    Refresh();
}

void CB_Parts::Refresh() {
    auto* clothes = World::FindFirst<CharacterClothes>();
    if (!clothes || !m_NewData) return;
    using enum ClothesType;
    for (ClothesType type : {Body, Legs, Shoes, LeftHand, RightHand})
        ClothesMethods::ApplyClothes(*clothes, *m_NewData, type, m_NewData->m_AllowPantsUp);
}

Ref<DataClothes> CB_Parts::GetNewData() {
    auto* source = Get<CB_Data>();
    if (m_NewData && source && source->GetData()) m_NewData->SetName(source->GetData()->Name());
    return m_NewData;
}

void CB_Parts::EditedStep() {
    auto* scelet = World::FindFirst<CharacterScelet>();
    if (!scelet || !World::FindFirst<CharacterClothes>() || !m_NewData) return;
    PassFromValuesToData(m_NewData.Get());
    ClothesMethods::PassTransformsValuesToData(*scelet, *m_NewData);
    Refresh();
}

void CB_Parts::DestroyStep() { World::DestroyNow(m_NewData); }

void CB_Debug::DrawOutlines(Outlines& outlines) const {
    outlines.Circle(Host().Position(), MarkerRadius, {0, 1, 1, 1});
}

COMPONENTS(CB_Data, CB_Templates, CB_Parts, CB_Debug, CB_Export, CB_Animation, CB_AnimationRoot)

} // namespace hospital
