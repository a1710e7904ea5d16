#include "game/screens/states/map_state.h"

#include "game/base/frame/app.h"
#include "game/saves/save_load_routine.h"
#include "game/screens/intro/intro.h"
#include "game/screens/intro/project_fader.h"
#include "game/screens/map/map.h"
#include "game/screens/states/gameplay_loading_state.h"
#include "game/screens/states/gui_keys.h"
#include "game/screens/states/intro_state.h"
#include "library/core/large_pictures.h"
#include "services/analytics/analytics.h"
#include "services/elements/gui_elements_manager.h"
#include "services/reset/reset_dialog.h"
#include "services/screen/fader.h"
#include "services/states/state_manager.h"

namespace game {

void MapStateBase::Start() {
    if (Intro::Instance) Intro::Instance->SetAudio(true, true);
    if (Map::Instance) {
        Map::Instance->ScaleMap(true);
        Map::Instance->ShowBackground(true);
    }
    SwitchButtons(true);
    RefreshReload();
    GuiKeys::Hide({"GameExit"});
    if (Intro::Instance) PrepareLargePictures(Intro::Instance->Host());
}

void MapStateBase::Destroy() {
    SwitchButtons(false);
    if (m_Back) BackManager::Instance->Unregister(std::exchange(m_Back, nullptr));
}

void MapStateBase::SwitchButtons(bool on) {
    if (on)
        GuiKeys::Show(GuiKeys::OfMap);
    else
        GuiKeys::Hide(GuiKeys::OfMap);
    if (!Map::Instance) return;
    for (Ref<ChooseFloorButton> button : Map::Instance->ChooseFloorButtons()) {
        button->OnClickEvent.Clear();
        if (!on) {
            button->Hide();
            continue;
        }
        button->Show();
        button->OnClickEvent +=
            WhileAlive([this](const ChooseFloorButton::FloorData& chosen) { OnLevel(chosen.floor, chosen.side); });
    }
}

void MapStateBase::RefreshReload() {
    GuiElementsManager::Instance->SetElementStatus("MapReload", "ReloadingPossible", !SaveLoadRoutineBase::HasSaves());
}

void MapStateBase::OnLevel(int floor, FloorSide side) {
    SwitchButtons(false);
    m_Left = true;
    Fader::Instance->FadeIn(std::make_shared<ProjectFader>(),
                            WhileAlive([this, floor, side] { EnterWorld(floor, side); }));
}

void MapStateBase::EnterWorld(int floor, FloorSide side) {
    const std::string& world = App::Instance->DefaultWorld;
    StateManager::Instance->SetState(std::make_shared<GameplayLoadingState>(world, floor, side), "worldName=" + world);
    if (Map::Instance) Map::Instance->ShowBackground(false);
    ReleaseHiddenLargePictures(); // before the world takes its memory
}

void MapStateBase::OnReload() {
    if (m_Left || !ResetDialog::Instance) return;
    ResetDialog::Instance->ShowDialog(WhileAlive([this] { DoReload(); }), {});
}

void MapStateBase::DoReload() {
    Analytics::instance().LogEvent("C_ResetSave");
    SaveLoadRoutineBase::ResetSaves();
    RefreshReload();
}

void MapStateBase::OnBack() {
    if (m_Left) return;
    if (Map::Instance) Map::Instance->ScaleMap(false);
    StateManager::Instance->SetState(std::make_shared<IntroState>(), "from OnBack");
}

void MapStateFromIntro::Start() {
    MapStateBase::Start();
    m_Back = BackManager::Instance->Register(std::make_shared<BackEntity>(WhileAlive([this] { OnBack(); })));
}

} // namespace game
