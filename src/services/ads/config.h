#pragma once

#include "library/values/option.h"
#include "services/ads/ad.h"

#include <vector>

namespace services {

// The ad units and their limits: the JSON document in the remote setting "AdsPriority".
struct Config {
    struct Mediation {
        std::string appKey;
    };
    struct WaterfallSettings {
        int32_t maxConcurrentLoadRequests = 1;
        // All in seconds.
        int32_t loadRequestTimeout = 60;
        int32_t penaltyDuration = 10;
        int32_t delayBetweenLoads = 8;
        int32_t maxFallbackDurationAfterFailedShow = 3;
    };
    struct AdUnit {
        AdNetworkType adNetwork{}; // both may be numbers that name no member
        AdType adType{};
        std::string adUnitId;
    };

    Mediation mediation;
    WaterfallSettings waterfallSettings;
    std::vector<AdUnit> pullRewardedAds; // in the order of priority; never empty
    std::vector<AdUnit> pushAds;         // the interstitials, likewise; may be empty
    std::string DebugJsonText;           // the whole document

    // Logs an error and returns none if a member is unknown, of the wrong type, or required and missing. Names of
    // members and of enum values may differ in case.
    static Option<Config> Parse(const std::string& jsonText);
};

// The build's own copy of the configuration. The game reads the remote setting instead.
struct AdsManagerConfigResource {
    static Option<std::string> resource();
};
struct VantAdsConsts {
    static Option<std::string> adManagerConfigResource() { return AdsManagerConfigResource::resource(); }
};

} // namespace services
