#include "game/characters/clothes/data_clothes.h"

#include "engine/drawing/sprite.h"

namespace game {

FIELDS(DataClothes, DataAsset, m_HidePants, m_BodyUpper, m_BodyLower, m_Cape, m_ArmRight1, m_ArmRight2, m_ArmRight3,
       m_ArmLeft1, m_ArmLeft2, m_ArmLeft3, m_LegsMiddle, m_LegRight1, m_LegRight2, m_LegRight3Up, m_LegRight3,
       m_LegLeft1, m_LegLeft2, m_LegLeft3Up, m_LegLeft3, m_BreastSprite, m_AllowPantsUp, m_UpperBodySprite,
       m_LowerBodySprite, m_CapeSprite, m_SkirtSprite, m_SkirtUpPosition, m_PantsBody, m_LegsMiddleSprite,
       m_Arm1SpriteR, m_Arm2SpriteR, m_Arm3SpriteR, m_Arm1SpriteL, m_Arm2SpriteL, m_Arm3SpriteL, m_Leg1SpriteR,
       m_Leg2SpriteR, m_Leg3SpriteRUp, m_Leg3SpriteR, m_Leg1SpriteL, m_Leg2SpriteL, m_Leg3SpriteLUp, m_Leg3SpriteL)

void DataClothes::CopyTo(DataClothes& n) const {
    const Data& from = *this;
    Data& to = n;
    for (const Field& field : DataClassOf(from).fields.fields) field.ops->assign(field.In(&to), field.In(&from));
}

RECORDS(DataClothes)

} // namespace game
