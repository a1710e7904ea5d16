#include "game/screens/map/gui_collider_sprites_based_dock.h"

#include "engine/basics/time.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/component_class.h"

namespace game {

static constexpr float FadeSpeed = 4; // alpha per second
static constexpr float HiddenAlpha = 0.001f;
static const Vector3 ParkedPosition{1000, 1000, 1000};

FIELDS(GuiColliderSpritesBasedDock, GuiColliderBasedDock, m_SpritesTransform, m_ScaleOff)

void GuiColliderSpritesBasedDock::CreationStep() {
    if (m_ScaleOff) {
        m_Position = m_SpritesTransform->LocalPosition();
        m_SpritesTransform->SetLocalPosition(ParkedPosition);
    }
    SetSpritesAlpha();
}

void GuiColliderSpritesBasedDock::SetVisible(bool visible) {
    GuiColliderBasedDock::SetVisible(visible);
    m_TargetAlpha = visible ? 1.0f : 0.0f;
}

void GuiColliderSpritesBasedDock::FrameStep() {
    if (m_Alpha == m_TargetAlpha) return;
    bool wasSeen = m_Alpha > HiddenAlpha;
    m_Alpha = MoveTowards(m_Alpha, m_TargetAlpha, FadeSpeed * Time::Delta());
    SetSpritesAlpha();
    if (m_ScaleOff && wasSeen != (m_Alpha > HiddenAlpha)) Park(wasSeen);
}

void GuiColliderSpritesBasedDock::SetSpritesAlpha() const {
    m_SpritesTransform->ForEach<SpriteRenderer>(
        In::Below, [this](SpriteRenderer& sprite) { sprite.m_Color = Color().WithAlpha(m_Alpha); });
}

// Parks the sprites far away, or brings them back. The object's components restart with it.
void GuiColliderSpritesBasedDock::Park(bool away) {
    m_SpritesTransform->SetLocalPosition(away ? ParkedPosition : m_Position);
    Host().SetActive(false);
    Host().SetActive(true);
}

COMPONENTS(GuiColliderSpritesBasedDock)

} // namespace game
