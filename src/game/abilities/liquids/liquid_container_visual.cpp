#include "game/abilities/liquids/liquid_container_visual.h"

#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/component_class.h"
#include "library/core/motion/opti_moment_factor_animation.h"

namespace game {

FIELDS(LiquidContainerVisual, LiquidContainer, m_Animation, m_MaterialsTransforms, m_ClipName)

void LiquidContainerVisual::FirstFrameStep() {
    LiquidContainer::FirstFrameStep();
    for (Ref<SceneObject> liquid : m_MaterialsTransforms) {
        // A sprite's colour is multiplied by its material's, so tinting both would darken it.
        liquid->ForEach<Renderer>(In::Object, [this](Renderer& renderer) {
            if (!dynamic_cast<SpriteRenderer*>(&renderer)) m_Materials.push_back(&renderer.OwnMaterial());
        });
        liquid->ForEach<SpriteRenderer>(In::ActiveBelow, [this](SpriteRenderer& sprite) {
            if (sprite.m_Sprite) m_Sprites.push_back(&sprite);
        });
    }
    RefreshLiquidLevelVisual();
}

void LiquidContainerVisual::EnableStep() {
    if (!m_ClipName.empty()) RefreshLiquidLevelVisual();
}

bool LiquidContainerVisual::ApplyState(const StateMicroSaveData& data) {
    if (!LiquidContainer::ApplyState(data)) return false;
    RefreshLiquidLevelVisual();
    return true;
}

int LiquidContainerVisual::ChangeLiquidLevel(int delta, LiquidContainer* source, Color color,
                                             bool ignoreDeltaForColor) {
    int change = LiquidContainer::ChangeLiquidLevel(delta, source, color, ignoreDeltaForColor);
    RefreshLiquidLevelVisual();
    return change;
}

void LiquidContainerVisual::Fill(int percent, Color color) {
    LiquidContainer::Fill(percent, color);
    RefreshLiquidLevelVisual();
}

void LiquidContainerVisual::SetColor(Color color, float weight) {
    LiquidContainer::SetColor(color, weight);
    RefreshLiquidLevelVisual();
}

void LiquidContainerVisual::RefreshLiquidLevelVisual() {
    SetLiquidColor(m_LiquidColor);
    if (!m_Animation) return;
    float capacity = static_cast<float>(Capacity());
    m_Animation->SetF(capacity > 0 ? Clamp01(static_cast<float>(m_LiquidValue) / capacity) : 0);
}

void LiquidContainerVisual::SetLiquidColor(Color color) {
    for (Ref<Material> material : m_Materials)
        if (material) material->m_Color = color;
    for (Ref<SpriteRenderer> sprite : m_Sprites)
        if (sprite) sprite->m_Color = color;
}

LiquidContainer* PipetteLiquidContainer::GetClosestTarget() {
    return FindClosest([this](LiquidContainer& source) { return MustTakeLiquid(source); });
}

COMPONENTS(LiquidContainerVisual, PipetteLiquidContainer)

} // namespace game
