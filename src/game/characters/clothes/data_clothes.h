#pragma once

#include "engine/basics/ref.h"
#include "engine/data/data_asset.h"
#include "engine/maths/vectors.h"
#include "layers.h"

namespace engine {
class Sprite;
}

namespace game {

// The local transform of one sprite of a garment.
struct TransformStruct {
    Vector3 m_Position, m_Rotation, m_Scale{1, 1, 1}; // the rotation in degrees
    bool m_HideUnder = true;                          // hides the bare limb, even if the garment has no sprite there

    TransformStruct() = default;
    explicit TransformStruct(Vector3 position)
        : m_Position(position) {}
    // `negativeScale` mirrors the sprite; `negativePosition` puts it just in front of its joint, else just behind.
    TransformStruct(bool negativeScale, bool negativePosition)
        : m_Position(0, 0, negativePosition ? -0.01f : 0.01f)
        , m_Scale(negativeScale ? -1.0f : 1.0f, 1, 1) {}
    RECORD(NoBase, m_Position, m_Rotation, m_Scale, m_HideUnder)
};

// How an outfit looks on a character: a sprite and a transform for each part of the CharacterScelet. Limb parts count
// from the body outwards; "3Up" is the shaft of a shoe.
class DataClothes final : public DataAsset {
public:
    bool m_HidePants = false; // hides the underwear
    TransformStruct m_BodyUpper{Vector3(0, 0, -0.02f)}, m_BodyLower{Vector3(0, 0, -0.03f)};
    TransformStruct m_Cape{Vector3(0, 0.2f, 0.01f)};
    TransformStruct m_ArmRight1{true, true}, m_ArmRight2{true, true}, m_ArmRight3{true, true};
    TransformStruct m_ArmLeft1{false, true}, m_ArmLeft2{false, true}, m_ArmLeft3{false, true};
    TransformStruct m_LegsMiddle{false, false};
    TransformStruct m_LegRight1{true, false}, m_LegRight2{true, false};
    TransformStruct m_LegRight3Up{true, false}, m_LegRight3{true, false};
    TransformStruct m_LegLeft1{false, false}, m_LegLeft2{false, false};
    TransformStruct m_LegLeft3Up{false, false}, m_LegLeft3{false, false};

    Ref<Sprite> m_BreastSprite;  // the top, drawn on the body's mesh
    bool m_AllowPantsUp = false; // draws the trousers over the top
    Ref<Sprite> m_UpperBodySprite, m_LowerBodySprite, m_CapeSprite, m_SkirtSprite;
    Vector3 m_SkirtUpPosition; // of the skirt's bone
    Ref<Sprite> m_PantsBody;   // the top of the trousers, drawn on the body's mesh
    Ref<Sprite> m_LegsMiddleSprite;
    Ref<Sprite> m_Arm1SpriteR, m_Arm2SpriteR, m_Arm3SpriteR, m_Arm1SpriteL, m_Arm2SpriteL, m_Arm3SpriteL;
    Ref<Sprite> m_Leg1SpriteR, m_Leg2SpriteR, m_Leg3SpriteRUp, m_Leg3SpriteR;
    Ref<Sprite> m_Leg1SpriteL, m_Leg2SpriteL, m_Leg3SpriteLUp, m_Leg3SpriteL;

    // Copies every field by value, so that editing `n` leaves this asset as it is.
    void CopyTo(DataClothes& n) const;
    void Fields(FieldList&) override;
};

} // namespace game
