#pragma once

#include "game/world/snap/snapper.h"
#include "services/sound/audio_player.h"

namespace engine {
class ClipPlayer;
}
namespace game {
class VerletSystem;
}

// The helicopter's battery, and the station that charges it.
namespace hospital {

// The battery's level, from 0 to 1. It is only for show: the helicopter flies with any.
class HeliCharge final : public InteractableObject {
public:
    void SetCharge(float charge) { m_ChargeAmount = Clamp01(charge); }
    float GetCharge() const { return m_ChargeAmount; }
    StatePtr GetState() override { return std::make_shared<FloatMicroSaveData>(m_ChargeAmount); }
    bool ApplyState(const StateMicroSaveData& data) override;
    void Fields(FieldList&) override;

private:
    float m_ChargeAmount = 0.2f;
};

class HeliChargerStation final : public InteractableObject {
public:
    // Starts or stops charging. Stopping with `full` chimes and leaves the lights on.
    void EnableWork(bool e, bool full);
    // Lights the share `r` of the lights, rounded down.
    void RefreshLights(float r);
    void FirstFrameStep() override;
    void PhysicsStep() override;
    void Fields(FieldList&) override;

private:
    Ref<HeliCharge> m_Heli;
    float m_ChargeRate = 0;           // per physics step
    Refs<SceneObject> m_ChargeLights; // in the order of filling
    AudioPlayer m_LightsOnAudio, m_LightsOffAudio, m_WorkAudio, m_StartWorkAudio, m_EndWorkAudio, m_FullAudio;
    Ref<ClipPlayer> m_Animation;
    std::vector<std::string> m_AnimationNames; // the idle clip, and the working one
    bool m_Charging = false;
};

// The plug at the end of the station's cable. It fits only the helicopter's socket.
class HeliChargerPlugSnapper final : public Snapper {
public:
    bool CanBeSnapped(SnapperHolder& holder) const override;
    void ActionStay(Vector3 mousePosition) override;
    void ActionUp(Vector3 mousePosition) override;
    void OnSnappedSilent(SnapperHolder& holder) override;
    void OnReleased(SnapperHolder& holder) override;
    void Fields(FieldList&) override;

private:
    void MirrorGun(bool mirrored) { m_Gun->SetLocalScale({mirrored ? -1.0f : 1.0f, 1, 1}); }

    Ref<HeliChargerStation> m_Station;
    Ref<SceneObject> m_Gun;    // the plug's picture
    Ref<SceneObject> m_Center; // a dragged plug points away from it
};

// Changes the cable's gravity with the plug's distance from the host.
class HeliChargerStationRopeControl final : public InteractableObject {
public:
    void PhysicsStep() override;
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_PlugTransform;
    Ref<VerletSystem> m_System;
    Vector3 m_MinGravity, m_MaxGravity; // with the plug at the host, and 5 units from it
};

} // namespace hospital
