#include "services/register.h"

#include "engine/data/data_class.h"
#include "engine/objects/component_class.h"
#include "services/analytics/analytics_manager.h"
#include "services/analytics/analytics_zone_reporter.h"
#include "services/back/back_window.h"
#include "services/build/game_scene_settings.h"
#include "services/elements/gui_button_docks.h"
#include "services/elements/gui_collider_docks.h"
#include "services/elements/gui_elements_manager.h"
#include "services/elements/gui_image_docks.h"
#include "services/remote/init_remote_config.h"
#include "services/reset/clean_dialog.h"
#include "services/reset/reset_dialog.h"
#include "services/screen/fader.h"
#include "services/screen/loader.h"
#include "services/screen/splash_screen.h"
#include "services/sound/audio_controller.h"
#include "services/sound/sound_manager.h"
#include "services/start/services.h"
#include "services/start/services_data.h"
#include "services/states/state_manager.h"

namespace services {

void RegisterServices() {
    Register<Services, ServicesData>();
    Register<AnalyticsManager, AnalyticsZoneReporter, InitRemoteConfig>();
    Register<GuiElementsManager, GuiButtonBaseDock, GuiButtonBasedTweenDock, GuiScaleButton>();
    Register<GuiColliderBasedDock, GuiPhysicsBasedTweenDock>();
    Register<GuiImageBasedDock, GuiImageBasedTweenDock, GuiImageBasedTweenDockWithResize>();
    Register<GuiImageBasedAnchoredPositionDock>();
    Register<BackManager, BackWindow, CleanDialog, ResetDialog>();
    Register<Fader, Loader, SplashScreen, StateManager>();
    Register<AudioController, SoundManager>();
    RegisterData<GameSceneSettings>();
}

} // namespace services
