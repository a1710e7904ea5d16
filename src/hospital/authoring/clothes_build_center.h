#pragma once

#include "engine/interface/outlines.h"
#include "game/characters/clothes/data_clothes.h"
#include "library/core/advanced_scene_behaviour.h"

namespace engine {
class Clip;
} // namespace engine

namespace hospital {

// The components of the workshop's Clothes scene, where an artist edits an outfit on a character. They share one
// object.

// The outfit being edited. Editing `m_Data` loads it into `CB_Parts`.
class CB_Data final : public AdvancedSceneBehaviour {
public:
    const Ref<DataClothes>& GetData() const { return m_Data; }

    void EditedStep() override;
    void Fields(FieldList&) override;

private:
    Ref<DataClothes> m_Data;
    std::vector<Ref<DataClothes>> m_DataList; // the artist's own list
};

class CB_Templates final : public AdvancedSceneBehaviour {
public:
    const Ref<SceneObject>& GetMasterTemplate() const { return m_MasterTemplate; }
    const Ref<SceneObject>& GetBodyTemplate() const { return m_BodyTemplate; }
    const Ref<SceneObject>& GetLegsTemplate() const { return m_LegsTemplate; }
    const Ref<SceneObject>& GetShoesTemplate() const { return m_ShoesTemplate; }
    const Ref<DataClothes>& GetEmptyClothesData() const { return m_EmptyClothesData; }

    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_MasterTemplate, m_BodyTemplate, m_LegsTemplate, m_ShoesTemplate;
    Ref<DataClothes> m_EmptyClothesData;
};

// The editable values. Each edit is written into a working copy of the outfit and shown on the scene's first character.
class CB_Parts final : public AdvancedSceneBehaviour {
public:
    // Null clears the sprites and sets all flags.
    void PassFromDataToValues(const DataClothes* data);
    void PassFromValuesToData(DataClothes* data) const;
    // Replaces the working copy with a copy of `data`, or with a blank outfit for null.
    void RefreshFromData(const DataClothes* data);
    void LoadFrom(const DataClothes* data) { RefreshFromData(data); }
    void Refresh();
    // Returns the working copy, named after the outfit of `CB_Data`. Null before the first load.
    Ref<DataClothes> GetNewData();

    void EditedStep() override;
    void DestroyStep() override;
    void Fields(FieldList&) override;

private:
    template <class Self, class Clothes, class CopySprite, class CopyFlag>
    static void ForEachValue(Self& self, Clothes& data, CopySprite sprite, CopyFlag flag);

    bool m_AllowPantsUp = false;
    Ref<Sprite> m_BreastSprite, m_UpperBodySprite, m_PantsBody, m_LegsMiddleSprite, m_LowerBodySprite;
    Ref<Sprite> m_CapeSprite, m_SkirtSprite;
    Ref<Sprite> m_Arm1SpriteR, m_Arm2SpriteR, m_Arm3SpriteR, m_Arm1SpriteL, m_Arm2SpriteL, m_Arm3SpriteL;
    Ref<Sprite> m_Leg1SpriteR, m_Leg2SpriteR, m_Leg3SpriteRUp, m_Leg3SpriteR;
    Ref<Sprite> m_Leg1SpriteL, m_Leg2SpriteL, m_Leg3SpriteLUp, m_Leg3SpriteL;
    // True draws the sprite over the bare limb; false hides the limb.
    bool m_Arm1SpriteRB = false, m_Arm2SpriteRB = false, m_Arm3SpriteRB = false;
    bool m_Arm1SpriteLB = false, m_Arm2SpriteLB = false, m_Arm3SpriteLB = false;
    bool m_Leg1SpriteRB = false, m_Leg2SpriteRB = false, m_Leg3SpriteRB = false;
    bool m_Leg1SpriteLB = false, m_Leg2SpriteLB = false, m_Leg3SpriteLB = false;

    Ref<DataClothes> m_NewData; // the working copy, owned
};

// Marks its position in the picture after `outlines`.
class CB_Debug final : public AdvancedSceneBehaviour, public DrawsOutlines {
public:
    void DrawOutlines(Outlines& outlines) const override;
};

// The remaining three only hold the artist's settings; no code reads them.

class CB_Export final : public AdvancedSceneBehaviour {
public:
    Color m_FullTopColor, m_FullDownColor, m_BodyTopColor, m_BodyDownColor, m_LegsTopColor, m_legsDownColor;
    void Fields(FieldList&) override;
};

class CB_Animation final : public AdvancedSceneBehaviour {
public:
    std::vector<Ref<Clip>> m_Clips;
    Ref<Clip> m_Static, m_ClothesPose;
    void Fields(FieldList&) override;
};

class CB_AnimationRoot final : public AdvancedSceneBehaviour {};

} // namespace hospital
