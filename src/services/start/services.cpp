/*
 * Builds the application's services in four groups whose order matters, since later services are
 * handed what earlier ones made. The Create helpers copy a template under a parent and register
 * the component by its class in m_Objects, where GetObjectIfInitialized finds it. A template may
 * be missing, so results are checked before use, except those of CreateOrAdd, which falls back to
 * a bare component. Windows that must cover others are moved to the end of their parent
 * afterwards.
 */
#include "services/start/services.h"

#include "engine/data/resources.h"
#include "engine/objects/component_class.h"
#include "engine/objects/world.h"
#include "library/core/log.h"
#include "library/core/log_time_scope.h"
#include "library/reactive/scene_object_dispose_tracker.h"
#include "services/ads/ads_manager.h"
#include "services/ads/cross_promote_bundle_video.h"
#include "services/analytics/analytics_manager.h"
#include "services/attribution/attribution.h"
#include "services/back/back_window.h"
#include "services/elements/gui_elements_manager.h"
#include "services/language/language_manager.h"
#include "services/parents/grown_ups.h"
#include "services/popups/intro_privacy.h"
#include "services/popups/popup_manager.h"
#include "services/popups/rate_and_review.h"
#include "services/promotion/more_apps.h"
#include "services/promotion/more_apps_banner.h"
#include "services/promotion/more_apps_icon.h"
#include "services/promotion/promo_settings.h"
#include "services/remote/init_remote_config.h"
#include "services/reset/reset_dialog.h"
#include "services/screen/fader.h"
#include "services/screen/loader.h"
#include "services/screen/splash_screen.h"
#include "services/session/app_session_tracker.h"
#include "services/sound/sound_manager.h"
#include "services/states/state_manager.h"

namespace services {

FIELDS(Services, AdvancedSceneBehaviour, m_GuiParent, m_SystemParent, uiCameraSpaceParent, _mainScreenTopLeftEdge,
       _uiCamera)

static constexpr float EdgeOffset = 90;

// Returns null if the controller's template is faulty.
static Ref<PagePopupController::Init> Pages(const Services& services) {
    // The option is empty if no controller was registered; the callers then pass on null.
    auto controller = services.GetObjectIfInitialized<PagePopupController>();
    return controller ? (*controller)->init() : nullptr;
}

// Returns the action that shows the popup if it is due.
static Action<> InitializePromo(PromoPopup& popup) {
    using Consts = VantPromoPopupConsts;
    PromoPopup::Init controller(popup, Consts::promoPopupSprite(), Consts::buttonType(), Consts::showButtonVisual(),
                                Consts::showAt(), KidLock::Instance);
    // The action holds its own copy of the controller, because it may run long after this function
    // has returned.
    return [controller] { controller.ShowAtStartupIfNeeded(); };
}

// Both are defined here, where the attribution class is complete: the header only declares
// IAttributionReporter, and a unique_ptr can't delete an incomplete type.
Services::Services() = default;
Services::~Services() = default;

void Services::CreationStep() {
    LogTimeScope scope("Services.CreationStep", true);
    InstanceSceneBehaviour::CreationStep();
    AppSessionTracker::instance();
    AsDisposableTracker(*this);
    // Only the left offset is replaced, by 90; the vertical one is passed back unchanged.
    if (_mainScreenTopLeftEdge)
        _mainScreenTopLeftEdge->SetOffsetMin({EdgeOffset, _mainScreenTopLeftEdge->OffsetMin().y});
    // Must exist before CreateOutside, which passes it to the ads by reference.
    m_Attribution = std::make_unique<AttributionManager>();
    CreateBasics();
    CreateOutside();
    CreateScreen();
    CreateWindows();
}

// The ads report to `m_Attribution`, which ends with this component.
void Services::DestroyStep() {
    AdsManager::Uninstall();
    MoreAppsBase::ForgetVersion();
    InstanceSceneBehaviour::DestroyStep();
}

void Services::CreateBasics() {
    CreateOrAdd<GuiElementsManager>("GuiElementsManager");
    CreateOrAdd<LanguageManager>("LanguageManager");
    // Comes before the windows here and in the later groups that are handed KidLock::Instance.
    Create<KidLock>("KidLock", m_GuiParent);
    if (auto pages = Create<PagePopupController>("PagePopupController", m_GuiParent))
        pages->Initialize(KidLock::Instance);
    if (auto popups = Create<PopupManager>("PopupManager", m_GuiParent))
        popups->maybeCameraScreenSpaceParent = uiCameraSpaceParent;
    // Has to follow the page controller, because Pages looks that up in the registry.
    if (auto button = CreateOrOverride<IntroPrivacyPolicyButton>("IntroPrivacyPolicyButton"))
        button->Initialize(Pages(*this));
}

void Services::CreateOutside() {
    CreateOrAdd<AnalyticsManager>("AnalyticsManager");
    CreateOrAdd<InitRemoteConfig>("RemoteConfig");
    Create<CrossPromoteBundleVideo>("CrossPromoteAdBundle", m_GuiParent);
    // The task isn't awaited, so the services below are created without waiting for the ads.
    AdsManager::Initialize(*m_Attribution).Forget();

    if (auto banner = Create<MoreAppsBanner>("MoreAppsBanner", m_GuiParent)) banner->Initialize(KidLock::Instance);
    Create<MoreAppsIcon>("MoreAppsIcon", m_GuiParent);
    if (auto page = Create<MoreApps>("MoreApps", m_GuiParent)) page->Init(KidLock::Instance);
    if (auto page = CreateOrOverride<GrownUps>("GrownUps")) page->Init(KidLock::Instance);
    CreateOrOverride<GrownUpsIcon>("GrownUpsIcon");
    // The result needs no check, since CreateOrAdd never returns null.
    CreateOrAdd<RateAndReviewManager>("RateAndReview")->Init(RateAndReviewManager::ReviewType::LegacyReview);
    if (auto ad = CrossPromoteBundleVideo::Instance) ad->Host().MoveToLast(); // it covers the intro's buttons
}

void Services::CreateScreen() {
    Create<BackWindow>("BackPanel", m_GuiParent);
    CreateOrAdd<BackManager>("BackManager");
    Create<Loader>("Loader", m_GuiParent);
    Create<SplashScreen>("SplashScreen", m_GuiParent);
    CreateOrAdd<StateManager>("State");
    CreateOrAdd<Fader>("Fader")->Init(_uiCamera);
    // A bare component would be no substitute here: the audio controller's template comes from the
    // fields stored in the service's own template.
    Create<SoundManager>("SoundManager", m_SystemParent);
}

void Services::CreateWindows() {
    Create<ResetDialog>("ResetDialog", m_GuiParent);
    auto promo = Create<PromoPopup>(VantPromoPopupConsts::popupPrefab, m_GuiParent);
    // The promo's action is passed on instead of being run, since the privacy card may have to
    // come first.
    ShowStartUpPopups(promo ? InitializePromo(*promo) : nullptr);
    // Done after the privacy card is made, because the card is given these pages and they have to
    // lie above it.
    if (auto pages = GetObjectIfInitialized<PagePopupController>()) (*pages)->Host().MoveToLast();
}

void Services::ShowStartUpPopups(const Action<>& showOtherPopups) {
    // The card needs a popup manager. Without one, or if the card's template is faulty, the other
    // popups are shown at once.
    bool isDue = !IntroPrivacyPopup::wasShown() && PopupManager::Instance;
    if (auto card = isDue ? Create<IntroPrivacyPopup>("IntroPrivacyPopup", m_GuiParent) : nullptr)
        card->Initialize(Pages(*this)).Show(showOtherPopups);
    else if (showOtherPopups)
        showOtherPopups();
}

template <class T>
Ref<T> Services::Create(const std::string& name, const Ref<SceneObject>& parent) {
    // Each call makes a new copy. A null result is passed on too, so that AddObject logs it.
    Ref<T> made = GetObject<T>(name, parent);
    AddObject(made);
    return made;
}

template <class T>
Ref<T> Services::CreateOrOverride(const std::string& name) {
    // AddObject sees only the final result, so it doesn't report a missing override when the
    // standard template works.
    Ref<T> made = GetObjectOrOverride<T>(name, m_GuiParent);
    AddObject(made);
    return made;
}

template <class T>
Ref<T> Services::CreateOrAdd(const std::string& name) {
    // If this returns null, AddObject has already logged the error, and the fallback below keeps
    // the service available.
    if (Ref<T> made = Create<T>(name, m_SystemParent)) return made;
    // The bare component has its fields at their defaults, as no stored data is read for it.
    Ref<T> bare = &World::Create(name, m_SystemParent ? m_SystemParent.Get() : &Host()).Add<T>();
    AddObject(bare);
    return bare;
}

SceneObject* Services::Make(const std::string& name, const Ref<SceneObject>& parent) const {
    auto original = Resources::LoadTemplate(name);
    return original ? &World::Copy(*original, parent ? parent.Get() : &Host()) : nullptr;
}

void Services::AddObject(const Ref<Component>& component) {
    if (!component) return Log::Error("Services object null " + ToText(component));
    // The key is the component's actual class, not the T it was created as. If a template holds a
    // class derived from T, GetObjectIfInitialized finds it under the derived class only.
    std::type_index type = typeid(*component);
    // The earlier component loses its entry, but is not destroyed.
    if (m_Objects.Contains(type)) Log::Error("Services object duplicate " + ToText(component));
    m_Objects.Set(type, component);
}

void Services::DestroyObject(const Ref<Component>& component, bool wholeObject) {
    // The entry is removed first, so that the registry doesn't refer to a component that is being
    // destroyed.
    if (!component || !m_Objects.Remove(typeid(*component)))
        return Log::Error("Services object not found " + ToText(component));
    if (wholeObject)
        World::DestroyNow(&component->Host());
    else
        World::DestroyNow(component);
}

COMPONENTS(Services)

} // namespace services
