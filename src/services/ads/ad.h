#pragma once

#include "engine/tasks/task.h"
#include "library/values/text.h"

#include <memory>
#include <string>
#include <variant>

// What every ad network implements: its adapter, and its units.
namespace services {

enum class AdType : int32_t { Interstitial, Rewarded };
ENUM_NAMES(AdType, Interstitial, Rewarded)

// Only CrossPromo and Mediation have adapters.
enum class AdNetworkType : int32_t {
    CrossPromo = 0,
    EngineMediation = 1,
    SuperAwesome = 2,
    Kidoz = 3,
    Mediation = 4,
    HuaweiPetal = 100,
    CrazyGames = 150,
    GameDistribution = 151,
    GamePix = 152,
};
ENUM_NAMES(AdNetworkType, CrossPromo, EngineMediation, SuperAwesome, Kidoz, Mediation, HuaweiPetal, CrazyGames,
           GameDistribution, GamePix)

struct AdSettings {
    bool canLoadOutOfPlace = false; // the network may hold an ad that no `Load` is waiting for

    static const AdSettings default_;
};
inline constexpr AdSettings AdSettings::default_{};

struct AdShowError {
    std::string error;

    std::string ToString() const { return "[Error:" + error + "]"; }
};

// How a show ended: with a `Shown`, or with an error.
template <class Shown>
struct AdShowResult : std::variant<Shown, AdShowError> {
    using std::variant<Shown, AdShowError>::variant;

    // Each returns null in the other case.
    const Shown* shown() const { return std::get_if<Shown>(this); }
    const AdShowError* failed() const { return std::get_if<AdShowError>(this); }
    std::string ToString() const { return shown() ? shown()->ToString() : failed()->ToString(); }
};

struct InterstitialAd {
    struct Shown {
        std::string ToString() const { return "[Shown]"; }
    };
    using Error = AdShowError;
    using IResult = AdShowResult<Shown>;
};

struct RewardedAd {
    struct Shown {
        bool userRewarded;

        std::string ToString() const { return "[Shown:userRewarded=" + ToText(userRewarded) + "]"; }
    };
    using Error = AdShowError;
    using IResult = AdShowResult<Shown>;
};

// One ad unit of a network. Owned by shared_ptr, so that its tasks can keep it alive.
class IAd : public std::enable_shared_from_this<IAd> {
public:
    virtual ~IAd() = default;
    // Completes with false if the network has no ad. May take any time.
    virtual Task<bool> Load() = 0;
    virtual bool IsAdLoaded() const = 0;
    virtual std::string DebugStr() const = 0;
    virtual const std::string& adUnitId() const = 0;
    virtual AdSettings settings() const = 0;
};

class IInterstitialAd : public IAd {
public:
    // Completes when the ad has closed, or at once with an error if none is loaded.
    virtual Task<InterstitialAd::IResult> TryShow() = 0;
};

class IRewardedAd : public IAd {
public:
    virtual Task<RewardedAd::IResult> TryShow() = 0;
};

class IAdNetwork {
public:
    virtual ~IAdNetwork() = default;
    virtual AdNetworkType GetAdNetworkType() const = 0;
    virtual bool IsInitialized() const = 0;
    virtual std::shared_ptr<IRewardedAd> CreateRewardedAdUnit(const std::string& adUnitId) = 0;
    virtual std::shared_ptr<IInterstitialAd> CreateInterstitialAdUnit(const std::string& adUnitId) = 0;
    virtual void GameplayStart() {}
    virtual void GamePlayStop() {}
};

namespace AdExtensions {

// Wraps an interstitial as a rewarded ad, which rewards whenever it was shown.
std::shared_ptr<IRewardedAd> AsRewardedAd(std::shared_ptr<IInterstitialAd> interstitialAd);

} // namespace AdExtensions

} // namespace services
