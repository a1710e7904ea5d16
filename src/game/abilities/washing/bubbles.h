#pragma once

#include "game/abilities/washing/bubbles_manager.h"
#include "game/world/objects/interactable_object.h"

#include <memory>

namespace engine {
class SpriteRenderer;
}

namespace game {

class BubblesEffect;
class PutosSpriteUpdateBase;

// One patch of foam below a BubblesEffect. It starts hidden, grows and fades in when it is soaped, and fades out when
// it is wiped or after about a minute.
class Bubbles final : public InteractableObject {
public:
    std::shared_ptr<PutosSpriteUpdateBase> m_Update; // an optional motion; its setter calls Init and Destruct

    void FirstFrameStep() override;
    void EnableStep() override;
    void DisableStep() override { StopRoutines(); }
    // Hides the bubble at once.
    void InitialValues();
    // Fades to showing `t`. Does nothing if it already does.
    void Active(PutosSpriteType t);
    PutosSpriteType GetSpriteType() const { return m_Type; }
    bool IsOn() const { return m_Type != PutosSpriteType::None; }

    SpriteRenderer* GetSprite() const;
    // Sets its size relative to the object's root, whatever the scales in between.
    void SetScale(float s);
    void AutoScale() { SetScale(1); }
    void RefreshScale();
    void SetAlpha(uint8_t a);
    void SetParent(BubblesEffect& p);
    void Fields(FieldList&) override;

private:
    void PickSprite(PutosSpriteType t);
    float PickScale(PutosSpriteType t) const;
    Routine Fade();
    Routine Grow();
    Routine Live();

    float m_ScaleMul = 1;
    Ref<SpriteRenderer> m_Sprite; // null until the first frame
    PutosSpriteType m_Type = PutosSpriteType::None;
    float m_Scale = 0, m_ScaleTarget = 0;
    Vector3 m_CurScale;
    float m_Alpha = 0, m_AlphaTarget = 0; // 0 to 255
    Ref<BubblesEffect> m_Parent;
    int32_t m_TextureId = 0; // of the sprite that it was authored with: selects its entry in the BubblesManager
};

} // namespace game
