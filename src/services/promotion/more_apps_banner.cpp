/*
 * Sets up the intro's promo banner when an Init is constructed: it adds the console buttons, binds
 * the tap and activates the chosen alternative. A tap logs one event straight away and a second
 * one, followed by the link, after the gate has granted access.
 */
#include "services/promotion/more_apps_banner.h"

#include "engine/data/preferences.h"
#include "engine/outside/addresses.h"
#include "library/core/log.h"
#include "services/analytics/analytics.h"
#include "services/console/dev_console.h"
#include "services/promotion/promo_settings.h"

namespace services {

FIELDS(MoreAppsBanner, Component, NonEmpty(button), banners)

static void OnGateSolved() {
    Analytics::instance().LogEvent("MA_Promo_ClickKidLockSolved");
    Log::Info("Banner pressed");
    OpenAddress(VantMoreAppsBannerConsts::clickUrl());
}

MoreAppsBanner::Init::Init(MoreAppsBanner& backing, Ref<IKidLock> kidLock)
    : _backing(&backing) {
    SetUpDevConsoleButtons();
    SetUpBanner(kidLock);
}

void MoreAppsBanner::Init::SetUpDevConsoleButtons() {
    auto add = [](std::string title, int32_t value) {
        DevConsole::Instance().CreateButton(std::move(title), "Promo Banner",
                                            [value] { Preferences::SetInt(BANNER_OVERRIDE_PREF_KEY, value); });
    };
    add("Override promo to A", 1);
    add("Override promo to B", 2);
    // 0 means no override and gets no removal button. The value is read during construction, so an
    // override chosen later adds no such button until the next Init.
    if (int32_t stored = Preferences::Int(BANNER_OVERRIDE_PREF_KEY))
        add(stored == 1 ? "Remove override (A)" : "Remove override (B)", 0);
}

void MoreAppsBanner::Init::SetUpBanner(Ref<IKidLock> kidLock) const {
    _backing->button->m_Clicked += [kidLock] {
        Analytics::instance().LogEvent("MA_Promo_Click");
        kidLock->SetAccessGrantedDelegate(OnGateSolved);
        kidLock->InitLock();
    };
    size_t shown = VantMoreAppsBannerConsts::bannerIndex();
    // One alternative at most stays active; an index past the end of the list hides them all.
    for (size_t i = 0; i < banners().size(); i++) banners()[i]._bannerTransform->SetActive(i == shown);
}

COMPONENTS(MoreAppsBanner)

} // namespace services
