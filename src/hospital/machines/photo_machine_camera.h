#pragma once

#include "engine/drawing/image.h"
#include "game/world/objects/interactable_object.h"
#include "services/sound/audio_player.h"

namespace engine {
class Camera;
}

namespace hospital {

class PhotoMachineCameraMicroSaveData final : public StateMicroSaveData {
public:
    float m_X = 0, m_Y = 0; // in the world
    RECORD(StateMicroSaveData, m_X, m_Y)
};

// The photo booth's camera. It hangs from a telescopic handle, and follows the finger that aims it.
class PhotoMachineCamera final : public InteractableObject {
public:
    void CreationStep() override { m_StartY = Host().Position().y; } // before a load moves it
    void FirstFrameStep() override;
    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionStay(Vector3 mousePosition) override;
    void ActionUp(Vector3 mousePosition) override;
    bool KeepsFinger() const override { return true; }
    bool ApplyState(const StateMicroSaveData& data) override;
    StatePtr GetState() override;

    // Renders the camera's view now and returns it.
    Image ExportRenderTexture();
    void Fields(FieldList&) override;

private:
    void MoveCamera(Vector3 finger);
    void PlaceAt(Vector2 point);
    void MoveCameraHandle();
    Vector2 Clamped(Vector2 point) const;

    Ref<Camera> m_CameraRenderer; // disabled: it renders only for a photo
    Vector2 m_MinXY, m_MaxXY;     // the area of the world that a photo may show
    float m_Speed = 2;            // units a second
    Ref<SceneObject> m_WallpaperBG;
    Ref<SceneObject> m_CameraHandle, m_CameraHandleJoint; // the handle's z axis points at the joint
    AudioPlayer m_LoopSoundPlayer;
    Vector3 m_StartDragOffset;
    float m_StartY = 0; // the world y at which the handle has its drawn length
};

} // namespace hospital
