#include "game/screens/map/decoration/map_label.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "game/screens/map/map.h"

namespace game {

namespace {
constexpr float FadeSpeed = 2.2f; // of the alpha, a second
constexpr float Growth = 0.2f;    // of the scale, for each unit of zoom
} // namespace

FIELDS(MapLabel, AdvancedSceneBehaviour, m_TextMesh, m_ShadowMesh)

void MapLabel::CreationStep() {
    for (SceneObject* child : Host().Children()) {
        m_Transforms.push_back(child);
        m_InitiallocalScale = child->LocalScale();
    }
    m_ShadowColor = m_ShadowMesh->m_Color;
}

void MapLabel::Enable(bool e) {
    m_Enabled = e;
    Refresh();
}

void MapLabel::FrameStep() {
    if (!m_Fading) return;
    float target = m_Enabled ? 1.0f : 0.0f;
    float& alpha = m_TextMesh->m_Color.a;
    alpha = MoveTowards(alpha, target, FadeSpeed * Time::Delta());
    m_ShadowMesh->m_Color.a = alpha * m_ShadowColor.a;
    m_Fading = alpha != target;
}

void MapLabel::SetZoom(float zoom) {
    float k = Clamp01(zoom - Map::NormalZoom) * Growth;
    for (Ref<SceneObject> child : m_Transforms) child->SetLocalScale(m_InitiallocalScale + Vector3(k, k, 0));
}

COMPONENTS(MapLabel)

} // namespace game
