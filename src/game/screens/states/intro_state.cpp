#include "game/screens/states/intro_state.h"

#include "game/screens/intro/intro.h"
#include "game/screens/map/map.h"
#include "game/screens/states/gui_keys.h"
#include "game/screens/states/map_state.h"
#include "library/core/large_pictures.h"
#include "services/popups/popup_manager.h"
#include "services/states/state_manager.h"

namespace game {

void IntroState::Start() {
    if (Intro::Instance) Intro::Instance->SetAudio(true, true);
    GuiKeys::Show(GuiKeys::OfIntro);
    GuiKeys::Hide({"GameExit"});
    if (Map::Instance) PrepareLargePictures(Map::Instance->Host());
}

void IntroState::Destroy() { GuiKeys::Hide(GuiKeys::OfIntro); }

void IntroState::OnPlay() {
    if (PopupManager::Instance) PopupManager::Instance->CloseCurrentPopup(); // the privacy card of the first launch
    GuiKeys::Hide(GuiKeys::OfIntro);
    StateManager::Instance->SetState(std::make_shared<MapStateFromIntro>(), "map from intro");
}

} // namespace game
