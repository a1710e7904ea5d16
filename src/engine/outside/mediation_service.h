#pragma once

#include "engine/basics/event.h"
#include "engine/tasks/task.h"

#include <map>
#include <memory>
#include <optional>
#include <string>

// An ad mediation service. A publisher replaces mediation_service.cpp with calls to a real one; ours is a stand-in that
// sends nothing, logs its calls to `mediation.log`, and shows a plain card. Events are raised on the main thread, never
// inside the call that causes them.
//
// `--set ads=` simulates trouble: `init-fails`, `no-fill`, `display-fails`, `late-reward`.
namespace engine {

struct MediationError {
    int code = 0;
    std::string message;

    std::string ToString() const { return std::to_string(code) + ": " + message; }
};

struct MediationAdInfo {
    std::string auctionId, adUnitName, abGroup, segmentName, adNetwork, instanceName, instanceId;
    std::optional<double> revenue; // US dollars
    std::string precision, encryptedCpm;
};

struct MediationImpression {
    std::string adNetwork, adFormat, adUnitName;
    std::optional<double> revenue; // US dollars

    std::string ToString() const { return adFormat + " " + adUnitName + " from " + adNetwork; }
};

class MediationService {
public:
    static constexpr const char* PlatformName = "Mediation";

    struct Privacy {
        bool ccpa = false, coppa = false;
        std::map<std::string, bool> gdprConsents; // by network
        bool consent = false;
    };

    // Call these two before `Init`.
    static void SetMetaData(const std::string& key, const std::string& value);
    static void SetPrivacy(const Privacy& privacy);
    static void Init(const std::string& appKey);

    static inline Event<> OnInitSuccess;
    static inline Event<const MediationError&> OnInitFailed;
    static inline Event<const MediationImpression&> OnImpression;
};

// One ad unit of the service. Must be owned by a shared_ptr.
class MediationAd : public std::enable_shared_from_this<MediationAd> {
public:
    enum class Format { Interstitial, Rewarded };

    // `bidFloor` is the minimum price, in US dollars per thousand impressions.
    MediationAd(Format format, std::string adUnitId, std::optional<double> bidFloor);

    void Load();
    // Returns true from `OnLoaded` until `Show`.
    bool IsReady() const { return m_IsReady; }
    void Show();

    Event<const MediationAdInfo&> OnLoaded, OnDisplayed, OnClosed;
    Event<const MediationAdInfo&> OnRewarded; // may come up to a second after `OnClosed`
    Event<const MediationError&> OnLoadFailed;
    Event<const MediationAdInfo&, const MediationError&> OnDisplayFailed;

private:
    Task<> RunLoad();
    Task<> RunShow();
    MediationAdInfo Info() const;

    Format m_Format;
    std::string m_AdUnitId;
    bool m_IsReady = false;
};

} // namespace engine
