#include "game/states/intro_state.h"

#include "game/intro/intro.h"
#include "game/states/gui_keys.h"
#include "game/states/map_state.h"
#include "services/states/state_manager.h"

namespace game {

static constexpr std::initializer_list<const char*> g_Keys = {"MoreAppsBanner", "MoreAppsIcon", "GrownUpsIcon", "IntroPlay",
                                                              "IntroPrivacyPolicy"};

void IntroState::Start() {
    if (Intro::Instance) Intro::Instance->SetAudio(true, true);
    GuiKeys::Show(g_Keys);
    GuiKeys::Hide({"GameExit"});
}

void IntroState::Destroy() { GuiKeys::Hide(g_Keys); }

void IntroState::OnPlay() {
    GuiKeys::Hide(g_Keys);
    StateManager::Instance->SetState(std::make_shared<MapStateFromIntro>(), "map from intro");
}

} // namespace game
