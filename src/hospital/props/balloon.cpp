/*
 * Pops a balloon at a touch and keeps its colour across saves. The pop frees the balloon from its
 * mount and snapper, hands the shreds and the sound to a separate effect object, and then destroys
 * the rest. m_EffectTransform doubles as the mark of an unpopped balloon: it is emptied by the
 * first touch.
 */
#include "hospital/props/balloon.h"

#include "engine/drawing/sprite_renderer.h"
#include "engine/motion/particles.h"
#include "engine/objects/component_class.h"
#include "game/characters/mounts/character_trigger.h"
#include "game/characters/mounts/mount.h"
#include "game/world/registry/project_misc.h"
#include "game/world/snap/snapper.h"
#include "game/world/snap/snapper_holder.h"
#include "library/core/color_converter.h"
#include "library/core/motion/animation_exts.h"
#include "library/core/random_picks.h"

namespace hospital {
namespace {

constexpr float ShredAlpha = 0.25f;

} // namespace

FIELDS(Balloon, InteractableObject, m_Root, m_Mount, m_Snapper, m_KiteMover, m_SetRandomColor, m_ColorPart, m_Colors,
       m_EffectTransform, m_PopSoundPlayer)

void Balloon::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    Ref<SceneObject> effect = std::exchange(m_EffectTransform, nullptr);
    if (!effect) return; // another finger has popped it in this frame
    ForceRelease(*m_Mount, *m_Snapper);
    // Detached from the balloon, so that it isn't destroyed along with m_Root.
    effect->SetParent(nullptr);
    effect->SetActive(true);
    if (m_SetRandomColor) {
        Color color = m_ColorPart->m_Color;
        // The shreds take the balloon's hue, but at a quarter of full opacity.
        color.a = ShredAlpha;
        effect->ForEach<Particles>(In::Below, [color](Particles& shreds) { Misc::SetStartColor(shreds, color); });
    }
    // Played on the effect, because the balloon itself is about to go.
    m_PopSoundPlayer.Play(effect);
    Destruct();
}

bool Balloon::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const UIntMicroSaveData*>(&data);
    if (!state) return false;
    m_ColorPart->m_Color = ColorConverter::Convert(state->ValueUI);
    return true;
}

StatePtr Balloon::GetState() {
    // A balloon without a random colour has nothing to remember, so it saves no state.
    if (!m_SetRandomColor) return nullptr;
    return std::make_shared<UIntMicroSaveData>(ColorConverter::Convert(m_ColorPart->m_Color));
}

void Balloon::RandomColor() {
    // With an empty list the balloon keeps the colour it has; there would be nothing to pick from.
    if (!m_SetRandomColor || m_Colors.empty()) return;
    m_ColorPart->m_Color = RandomItem(m_Colors);
}

void Balloon::Destruct() {
    m_KiteMover->Destruct();
    ProjectMisc::SafeDestroyObject(m_Root);
}

COMPONENTS(Balloon)

} // namespace hospital
