#include "game/screens/states/gameplay_loading_state.h"

#include "game/saves/save_load_routine.h"
#include "game/screens/intro/intro.h"
#include "game/screens/states/gameplay_state.h"
#include "game/screens/states/gui_keys.h"
#include "game/world/buttons/game_buttons_animator.h"
#include "game/world/camera/camera_controll.h"
#include "game/world/camera/camera_floorer.h"
#include "game/world/input/input_manager.h"
#include "services/screen/fader.h"
#include "services/screen/splash_screen.h"
#include "services/states/state_manager.h"

namespace game {

void DefaultPlayState::Start() {
    if (Intro::Instance) Intro::Instance->SetAudio(false, false);
    GuiKeys::Hide(GuiKeys::OfIntro);
    GuiKeys::Hide(GuiKeys::OfMap);
    InputManager::Instance->EnableInputs(true);
    m_Result = WorldManager::Instance->SetWorld(m_WorldName);
    if (SplashScreen::Instance) SplashScreen::Instance->FadeOutSplash();
}

void DefaultPlayState::FrameStep() {
    GameStateLoadingSceneBase::FrameStep();
    if (!m_Result || !m_Result->IsFinished()) return;
    m_Result = nullptr;
    PostLoad();
}

void DefaultPlayState::PostLoad() {
    Fader::Instance->FadeOut();
    ReleaseSaveLoadRoutine(m_WorldName).Load();
    if (CameraControll::Instance) CameraControll::Instance->Enable();
    GuiKeys::Show({"GameExit"});
}

void GameplayLoadingState::PostLoad() {
    DefaultPlayState::PostLoad();
    if (CameraFloorer* floorer = CameraFloorer::Current(); floorer && m_Floor >= 0)
        CameraControll::Instance->SwitchFloor(m_Floor, floorer->GetPositionForFloor(m_Floor, m_FloorSide), true);
    if (GameButtonsAnimator::Instance) GameButtonsAnimator::Instance->Refresh();
    StateManager::Instance->SetState(std::make_shared<GameplayState>(), "Main gameplay started");
}

} // namespace game
