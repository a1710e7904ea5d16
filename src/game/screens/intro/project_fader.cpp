#include "game/screens/intro/project_fader.h"

#include "engine/data/resources.h"
#include "engine/objects/world.h"

namespace game {

ProjectFader::ProjectFader() { m_Speed = 2; }

void ProjectFader::StartOut(Ref<SceneObject> destination, Option<Ref<Camera>> uiCamera) {
    if (Ref<SceneObject> cover = Resources::LoadTemplate("Fader_Prefab")) {
        m_Object = &World::Copy(*cover, destination.Get());
        cachedCanvasGroup = m_Object->Get<AlphaGroup>(In::Below);
    }
    FaderObjectBase::StartOut(destination, uiCamera);
}

void ProjectFader::SetAlpha(float alpha) {
    if (!cachedCanvasGroup) return;
    cachedCanvasGroup->m_Alpha = Clamp01(alpha);
    // Let touches through once the fade-out is half done: players grab toys as soon as they see them.
    cachedCanvasGroup->m_TakesTouches = m_Direction >= 0 || alpha > 0.5f;
}

void ProjectFader::Destroy() { World::Destroy(std::exchange(m_Object, nullptr)); }

} // namespace game
