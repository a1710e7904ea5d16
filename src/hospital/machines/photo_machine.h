#pragma once

#include "hospital/machines/vending_machine_base.h"

namespace engine {
class Particles;
}

namespace hospital {

class PhotoMachineCamera;

// The photo booth. Its items are wallpapers; a tap flashes, and then a photo slides out of the slot.
class PhotoMachine final : public VendingMachineBase, public IPostLoad {
public:
    void ActionDown(Vector3 mousePosition, int index) override;
    bool ApplyState(const StateMicroSaveData& data) override;
    void PostLoad() override;
    // Puts a new photo into the closed slot.
    void CreateObject() override;
    void SetItem(int type) override;

    void TakePhoto();
    void DispensePhoto();
    // Shows or hides the selected wallpaper, and its icon on the screen.
    void ToggleWallpapers(bool enabled);
    void SetActiveLight() { ShowSelectedChild(*m_ActiveLightsRoot); }
    void Fields(FieldList&) override;

private:
    void Select(int type);

    Ref<SceneObject> m_ActiveLightsRoot, m_BGRoot; // child i belongs to wallpaper i
    Ref<OptiTwoStateAnimation> m_AnimationCameraFlash;
    Ref<PhotoMachineCamera> m_PhotoMachineCamera;
    AudioPlayer m_CameraFlashSoundPlayer;
    Ref<Particles> m_CameraFlashParticle;
};

} // namespace hospital
