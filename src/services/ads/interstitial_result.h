#pragma once

#include "engine/tasks/task.h"
#include "library/values/option.h"

#include <functional>
#include <variant>

// The answers to a request for an interstitial. Only CanShow can show one.
namespace services {

struct CanShow {
    std::function<Task<bool>()> showFn;

    // Completes when the ad has closed: with true if it counted, that is, was shown or failed while displaying.
    Task<bool> Show() const { return showFn(); }
};

enum class InterstitialCap : int32_t { NotEnoughLevelsChanged = 1, AdShownInPastSeconds, TooManyAdsShownInPeriod };
ENUM_NAMES(InterstitialCap, NotEnoughLevelsChanged, AdShownInPastSeconds, TooManyAdsShownInPeriod)

struct InterstitialShouldNotBeShown {
    using Reason = InterstitialCap;
    Reason reason;

    std::string ToString() const { return "[InterstitialShouldNotBeShown: reason=" + ToText(reason) + "]"; }
};
struct HasNoInterstitial {};      // no cap holds, but no unit is ready
struct NotYetInitialized {};      // no manager is installed yet
struct AdsNonOperational {};      // ads are switched off
struct ProviderNonOperational {}; // the policy is InterstitialAdsProviderNoOp

struct IInterstitialResult : std::variant<CanShow, HasNoInterstitial, InterstitialShouldNotBeShown, NotYetInitialized,
                                          AdsNonOperational, ProviderNonOperational> {
    using variant::variant;

    std::string ToString() const {
        return std::visit([](const auto& result) { return TextOrName(result); }, static_cast<const variant&>(*this));
    }
};

namespace InterstitialAdsProviderExts {

inline Option<CanShow> AsCanShow(const IInterstitialResult& result) {
    const auto* canShow = std::get_if<CanShow>(&result);
    return canShow ? Some::a(*canShow) : None::_;
}

} // namespace InterstitialAdsProviderExts

} // namespace services
