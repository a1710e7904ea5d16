/*
 * Imitates an ad service: calls are logged, and their results come later as events. Init, Load and
 * Show each start a coroutine and forget it, so callers learn the outcome only from events and
 * should subscribe first. Each coroutine waits before raising its first event. An ad goes from
 * loading to ready to shown, with the `ads` setting choosing where that path fails.
 */
#include "engine/outside/mediation_service.h"

#include "engine/basics/settings.h"
#include "engine/data/resources.h"
#include "engine/interface/button.h"
#include "engine/objects/scene_object.h"
#include "engine/objects/world.h"
#include "engine/outside/answer_delay.h"
#include "engine/outside/event_log.h"

namespace engine {

namespace {

constexpr std::string_view File = "mediation.log";
constexpr const char* CardTemplate = "Promotion/MediationCard";
constexpr const char* Network = "StandIn";
constexpr float LoadSeconds = 0.5f;
constexpr float LateRewardSeconds = 0.5f;
constexpr double Revenue = 0.001;

bool Simulates(std::string_view failure) { return Settings::Text("ads") == failure; }

Task<> RunInit() {
    co_await AfterAnswerDelay();
    if (Simulates("init-fails"))
        MediationService::OnInitFailed({1, "the service can't be reached"});
    else
        MediationService::OnInitSuccess();
}

// Shows the card until its button is clicked.
Task<> ShowCard(Ref<SceneObject> cardTemplate) {
    // This reference turns null once the card is destroyed, which is what ends the loop below.
    Ref<SceneObject> card = &World::Copy(*cardTemplate);
    // Without this, unloading the scene would destroy the card and so close the ad.
    World::KeepAcrossScenes(*card);
    card->ForEach<Button>(In::ActiveBelow,
                          [card](Button& close) { close.m_Clicked += [card] { World::Destroy(card); }; });
    while (card) co_await AfterTimeUpdate();
}

} // namespace

void MediationService::SetMetaData(const std::string& key, const std::string& value) {
    AppendEvent(File, "metadata", {{key, value}});
}

void MediationService::SetPrivacy(const Privacy& privacy) {
    // EventValue holds neither bool nor map, so flags are logged as 1 or 0, and the consents by
    // network only as their number.
    AppendEvent(File, "privacy",
                {{"ccpa", int64_t{privacy.ccpa}},
                 {"coppa", int64_t{privacy.coppa}},
                 {"gdprConsents", static_cast<int64_t>(privacy.gdprConsents.size())},
                 {"consent", int64_t{privacy.consent}}});
}

void MediationService::Init(const std::string& /*appKey*/) {
    AppendEvent(File, "init");
    RunInit().Forget();
}

MediationAd::MediationAd(Format format, std::string adUnitId, std::optional<double> bidFloor)
    : m_Format(format)
    , m_AdUnitId(std::move(adUnitId)) {
    EventParameters parameters{{"id", m_AdUnitId}};
    // The price floor is only logged; it has no effect on loading or on the reported revenue.
    if (bidFloor) parameters.emplace_back("bidFloor", *bidFloor);
    AppendEvent(File, "unit", parameters);
}

void MediationAd::Load() { RunLoad().Forget(); }
void MediationAd::Show() { RunShow().Forget(); }

MediationAdInfo MediationAd::Info() const {
    return {.adUnitName = m_AdUnitId, .adNetwork = Network, .revenue = Revenue, .precision = "estimate"};
}

Task<> MediationAd::RunLoad() {
    // Keeps the ad alive until the coroutine ends, even if the game drops it meanwhile. Throws if
    // no shared_ptr owns the ad.
    auto self = shared_from_this();
    co_await After(LoadSeconds, Clock::Real);
    // Set before the event, so a handler of OnLoaded already sees the ad as ready and may show it.
    m_IsReady = !Simulates("no-fill");
    if (m_IsReady)
        OnLoaded(Info());
    else
        OnLoadFailed({2, "no fill"});
}

Task<> MediationAd::RunShow() {
    auto self = shared_from_this();
    // A showing uses up the load even if it then fails, so the ad must be loaded again before the
    // next one.
    m_IsReady = false;
    // Lets Show return first, so that even an immediate failure isn't raised inside it.
    co_await AfterFrame();
    Ref<SceneObject> card = Resources::LoadTemplate(CardTemplate);
    // After this failure no other event follows, so code waiting for OnClosed must handle
    // OnDisplayFailed too.
    if (!card || Simulates("display-fails")) co_return OnDisplayFailed(Info(), {3, "the ad can't be displayed"});

    bool isRewarded = m_Format == Format::Rewarded, rewardsLate = Simulates("late-reward");
    OnDisplayed(Info());
    MediationService::OnImpression({Network, isRewarded ? "Rewarded" : "Interstitial", m_AdUnitId, Revenue});
    co_await ShowCard(card);
    // A reward normally comes before OnClosed. With `late-reward` it follows half a second after,
    // so a handler of OnClosed can't conclude that there is none.
    if (isRewarded && !rewardsLate) OnRewarded(Info());
    OnClosed(Info());
    if (!isRewarded || !rewardsLate) co_return;
    co_await After(LateRewardSeconds, Clock::Real);
    OnRewarded(Info());
}

} // namespace engine
