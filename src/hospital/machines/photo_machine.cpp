/*
 * Takes a photo at a tap and pushes it out of the slot, in a chain that m_Busy guards from start
 * to end. TakePhoto sets m_Busy, puts the finished photo into the closed slot and starts the
 * flash; the end of the flash opens the slot, and the end of that animation clears m_Busy. Until
 * then taps and wallpaper changes are ignored, so the wallpaper can't change under a running
 * flash.
 */
#include "hospital/machines/photo_machine.h"

#include "engine/motion/particles.h"
#include "engine/objects/component_class.h"
#include "game/abilities/supplies/object_instance_creator.h"
#include "game/world/snap/snapper_holder.h"
#include "hospital/machines/photo_machine_camera.h"
#include "hospital/machines/picture.h"
#include "library/core/motion/opti_two_state_animation.h"

namespace hospital {

FIELDS(PhotoMachine, VendingMachineBase, m_ActiveLightsRoot, m_BGRoot, m_AnimationCameraFlash, m_PhotoMachineCamera,
       m_CameraFlashSoundPlayer, m_CameraFlashParticle)

void PhotoMachine::ActionDown(Vector3, int) {
    m_Pressed = true;
    if (!m_Busy) TakePhoto();
}

bool PhotoMachine::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const IntMicroSaveData*>(&data);
    if (!state) return false;
    // Goes straight to Select, since SetItem would drop the saved choice if the machine were busy.
    Select(state->ValueI);
    return true;
}

void PhotoMachine::PostLoad() {
    m_AnimationCameraFlash->Play(true, true);
    // Set after the Play call above, so that putting the animation into its initial state doesn't
    // dispense anything.
    m_AnimationCameraFlash->SetAnimationEndMethod([this](bool) { DispensePhoto(); });
    m_AnimationController->Play(true, true);
    m_AnimationController->SetAnimationEndMethod([this](bool) { m_Busy = false; });
}

void PhotoMachine::SetItem(int type) {
    if (!m_Busy) Select(type);
}

void PhotoMachine::Select(int type) {
    // Must run while m_ItemType still holds the old index, or the old wallpaper would stay
    // visible.
    ToggleWallpapers(false);
    m_ItemType = Wrapped(type);
    ToggleWallpapers(true);
    SetActiveLight();
}

void PhotoMachine::ToggleWallpapers(bool enabled) {
    ScreenItem(m_ItemType).SetActive(enabled);
    m_BGRoot->Child(static_cast<size_t>(m_ItemType))->SetActive(enabled);
}

void PhotoMachine::TakePhoto() {
    m_Busy = true;
    CreateObject();
    m_AnimationCameraFlash->PlayFromStart();
    m_CameraFlashParticle->Stop();
    m_CameraFlashParticle->Play();
    m_CameraFlashSoundPlayer.Play(&Host());
}

void PhotoMachine::CreateObject() {
    Picture* photo = ExpectCreated<Picture>(m_Creator->CreateObject());
    // TakePhoto still plays the flash after this return, and so the chain goes on to clear m_Busy.
    if (!photo) return; // it has no template for its photos
    // The slot has to be empty before FastSnap seats the new photo.
    DropObject(m_SnapperHolder->GetAnySnappedSnapper());
    m_AnimationController->Play(false, true);
    m_SnapperHolder->FastSnap(*photo->GetSnapper());
    photo->LoadLocalTexture(m_PhotoMachineCamera->ExportRenderTexture());
}

void PhotoMachine::DispensePhoto() {
    m_DispenseSoundPlayer.Play(&Host());
    m_AnimationController->PlayFromStart();
}

COMPONENTS(PhotoMachine)

} // namespace hospital
