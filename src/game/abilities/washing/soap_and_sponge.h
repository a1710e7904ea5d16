#pragma once

#include "game/abilities/washing/bubbles_manager.h"
#include "game/abilities/washing/rubbing_sound.h"

namespace game {

// Base class of the things that change the foam of a BubblesEffect while they are held against it: one bubble at a
// time, the nearest within their radius.
class WashingObject : public LoopSoundWhileDraggingWithInteractionTargets {
public:
    void CreationStep() override;
    // Returns true if it may change a bubble now, and then waits m_AddTime before it does so again.
    bool UpdateAddTest();
    Vector3 GetCenterPosition() const { return (m_Center ? *m_Center : Host()).Position(); }
    float GetRadius() const { return m_Radius; }
    void SetAddTime(float a) { m_AddTime = a; }
    void SetCenter(Ref<SceneObject> center) { m_Center = center; }
    void SetRadius(float r) { m_Radius = r; }
    void Fields(FieldList&) override;

private:
    float m_AddTime = 0.1f;    // seconds
    Ref<SceneObject> m_Center; // null for its host
    float m_Radius = 1;
    double m_NextTimeToAdd = 0; // game time
};

// Adds foam.
class SoapingObject final : public WashingObject {
public:
    PutosSpriteType GetSoapingType() const { return m_SoapingType; }
    void Fields(FieldList&) override;

private:
    PutosSpriteType m_SoapingType = PutosSpriteType::SoapBubbles;
};

// Wipes foam off.
class SpongingObject final : public WashingObject {};

} // namespace game
