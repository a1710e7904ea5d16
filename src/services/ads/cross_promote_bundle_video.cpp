#include "services/ads/cross_promote_bundle_video.h"

#include "engine/data/resources.h"
#include "engine/drawing/video_player.h"
#include "engine/interface/label.h"
#include "engine/interface/sprite_graphic.h"
#include "engine/objects/component_class.h"
#include "engine/outside/addresses.h"
#include "engine/window/window.h"
#include "library/core/log.h"

namespace services {

namespace {

constexpr float CloseButtonDelaySeconds = 5;

} // namespace

FIELDS(CrossPromoteBundleVideo, AdvancedSceneBehaviour, m_Player, m_Background, m_Icon, m_AppName, m_CloseButton,
       m_ImagePanel, m_VideoPanel)
OPERATIONS(CrossPromoteBundleVideo, AdvancedSceneBehaviour, OnButtonCloseAd, OnButtonOpenStore, CompleteDialogClose,
           OnVideoComplete, OnVideoError)
FIELDS(CrossPromoteBundleData, Component, m_Ad, m_Background, m_Icon, m_Link, m_AppName)

void CrossPromoteBundleVideo::SetInitialState() {
    m_VideoPanel->SetActive(false);
    m_ImagePanel->SetActive(false);
    m_CloseButton->SetActive(false);
    m_ShownUrl.clear();
}

bool CrossPromoteBundleVideo::LoadAd() {
    auto provider = CrossPromoteAddDataProvider::Instance;
    m_Data = provider ? provider->GetAddData() : None::_;
    return m_Data.isSome();
}

void CrossPromoteBundleVideo::SetFinishAction(Action<> completed, Action<> failed) {
    m_CompleteAction = std::move(completed);
    m_FailedAction = std::move(failed);
}

void CrossPromoteBundleVideo::InitAd() {
    m_Background->m_Sprite = m_Data->Image;
    m_Icon->m_Sprite = m_Data->Icon;
    m_AppName->m_Text = m_Data->Title;
    m_ShownUrl = m_Data->Url;
    m_ImagePanel->SetActive(true);
    m_CloseButton->SetActive(false);
    m_CloseButtonRoutine.Stop();
    m_CloseButtonRoutine = StartRoutine(ShowCloseButtonDelayed(CloseButtonDelaySeconds));
}

Routine CrossPromoteBundleVideo::ShowCloseButtonDelayed(float delay) {
    Log::Debug("Delay: " + ToText(delay));
    co_yield Seconds(delay);
    m_CloseButton->SetActive(true);
}

void CrossPromoteBundleVideo::CompleteDialogClose() {
    m_CloseButtonRoutine.Stop(); // or the button would appear over the game after an early close
    Window::AllowScreenSleep();
    SetInitialState();
}

void CrossPromoteBundleVideo::Close(Action<>& callback) {
    CompleteDialogClose();
    if (Action<> once = std::exchange(callback, nullptr)) once();
}

void CrossPromoteBundleVideo::OnButtonCloseAd() { Close(m_CompleteAction); }
void CrossPromoteBundleVideo::OnVideoError() { Close(m_FailedAction); }

void CrossPromoteBundleVideo::OnButtonOpenStore() {
    if (!m_ShownUrl.empty()) OpenAddress(m_ShownUrl);
    OnButtonCloseAd();
}

void CrossPromoteBundleVideo::OnVideoComplete() {
    m_VideoPanel->SetActive(false);
    m_ImagePanel->SetActive(true);
}

void CrossPromoteBundleVideo::SetCamera(Ref<Camera> camera) {
    Ref<SceneObject> video = m_VideoPanel->Find("Video");
    Ref<VideoPlayer>(video->Get<VideoPlayer>())->m_TargetCamera = camera;
}

bool CrossPromoteBundleVideo::LoadAsset(const std::string& bundleName, const std::string& /*assetName*/) const {
    bool isPlainName = bundleName.find_first_of("/\\") == bundleName.npos;
    return m_Data || (isPlainName && Resources::FileOf("bundles", bundleName));
}

COMPONENTS(CrossPromoteBundleVideo, CrossPromoteBundleData)

} // namespace services
