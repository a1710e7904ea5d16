/*
 * Gives the hospital's camera its floor switches, save hooks and visibility tests. Motion is left
 * to the mover on the camera's object: SwitchFloor installs a CameraFloorMover, and the save hooks
 * go to whichever mover is there at the time. The tests use viewport fractions of the screen, so
 * they don't depend on its size in pixels.
 */
#include "game/world/camera/camera_controll.h"

#include "engine/objects/component_class.h"
#include "game/world/camera/camera_floor_mover.h"
#include "game/world/physics/physics_buttons.h"
#include "game/world/selection/character_selection.h"
#include "services/ads/ads_manager.h"

namespace game {

namespace {

constexpr float SelectorAreaHeight = 0.3f; // of the screen

} // namespace

FIELDS(CameraControll, CameraControllBase, m_SwitchSpeed)

void CameraControll::SetLocalPosition(Vector3 position) {
    CameraControllBase::SetLocalPosition({position.x, position.y, GetLocalPosition().z});
}

void CameraControll::PreSave() {
    if (auto* mover = Get<CameraMoverBase>()) mover->PreSave();
}

void CameraControll::PostSave() {
    if (auto* mover = Get<CameraMoverBase>()) mover->PostSave();
}

// Shows an advertisement if the policy allows one. The floor switch doesn't wait for it.
static Task<> RequestInterstitial() {
    // The routine holds its own shared pointer, so the manager stays alive while the advertisement
    // is awaited.
    std::shared_ptr<IAdsManager> ads = AdsManager::Instance().value();
    ads->RegisterLevelChange();
    IInterstitialResult result = ads->GetInterstitial();
    if (Option<CanShow> canShow = InterstitialAdsProviderExts::AsCanShow(result))
        co_await canShow->Show();
    else
        Log::Debug("CameraControll: Not showing interstitial ad because the result was " + ToText(result) + ".");
}

void CameraControll::SwitchFloor(int floor, float position, bool instant) {
    // A jump replaces the new mover before this call returns, so no reference to it may be kept.
    ChangeMover<CameraFloorMover>().SwitchFloor(floor, position, instant, m_SwitchSpeed);
    RequestInterstitial().Forget();
}

bool CameraControll::IsInSelectorArea(Vector3 worldPos) const {
    return CharacterSelection::Instance && CharacterSelection::Instance->IsOpened() &&
           WorldToViewportPoint(worldPos).y < SelectorAreaHeight;
}

bool CameraControll::IsInScreen(Vector3 worldPos, float borderX) const {
    float x = WorldToViewportPoint(worldPos).x;
    // With a border of 0.1, a point at 0.05 fails and one at 0.5 passes. From a border of 0.5 on,
    // no point passes.
    return x > borderX && x < 1 - borderX;
}

void CameraControll::RefreshMomentalPhysics() {
    if (PhysicsButtons::Instance) PhysicsButtons::Instance->RefreshButtons();
}

COMPONENTS(CameraControll)

} // namespace game
