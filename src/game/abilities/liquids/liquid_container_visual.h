#pragma once

#include "game/abilities/liquids/liquid_container.h"

namespace engine {
class Material;
class SpriteRenderer;
} // namespace engine

namespace library {
class OptiMomentFactorAnimation;
}

namespace game {

// A container that shows its level as a moment of a clip, and its colour on the liquid's pictures.
class LiquidContainerVisual : public LiquidContainer {
public:
    void FirstFrameStep() override;
    void EnableStep() override;
    bool ApplyState(const StateMicroSaveData& data) override;
    int ChangeLiquidLevel(int delta, LiquidContainer* source, Color color, bool ignoreDeltaForColor) override;
    void Fill(int percent, Color color) override;
    void SetColor(Color color, float weight) override;
    void FillBottle() { Fill(Full, m_LiquidColor); }

    virtual void RefreshLiquidLevelVisual();
    // Tints the pictures; the liquid's own colour stays.
    virtual void SetLiquidColor(Color color);
    void Fields(FieldList&) override;

protected:
    Ref<OptiMomentFactorAnimation> m_Animation; // from empty to full
    Refs<SceneObject> m_MaterialsTransforms;    // their meshes, and the sprites on and below them, are tinted
    Refs<Material> m_Materials;                 // collected on the first frame
    Refs<SpriteRenderer> m_Sprites;
    std::string m_ClipName; // if not empty, the display is refreshed whenever the component is enabled
};

// Draws liquid out of other containers instead of pouring into them. It keeps its own colour. Only a fixed one, a
// drain, can be poured into.
class PipetteLiquidContainer final : public LiquidContainerVisual {
public:
    bool TakesPours() const override { return IsFixed(); }
    int ChangeLiquidLevel(int delta, LiquidContainer* source, Color, bool ignoreDeltaForColor) override {
        return LiquidContainerVisual::ChangeLiquidLevel(delta, source, NoColor, ignoreDeltaForColor);
    }
    LiquidContainer* GetClosestTarget() override;
    void ColliderStays() override { PourStep(*m_CurrentTarget, *this, NoColor); }
    bool MustTakeLiquid(const LiquidContainer& source) const {
        return IsHeldTogetherWith(source) && CanFlow(source, *this);
    }
};

} // namespace game
