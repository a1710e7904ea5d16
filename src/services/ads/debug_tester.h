#pragma once

#include "library/values/disposable.h"
#include "services/ads/waterfall.h"

namespace services {

// Adds buttons to the developer console, once that has been opened, that load and show each ad unit directly: past the
// waterfall and the frequency caps. The buttons outlive the tester, and keep their units alive.
class DebugTester final : public IDisposable {
public:
    DebugTester(std::shared_ptr<RewardedWaterfall> rewardedAdWaterfall,
                std::shared_ptr<InterstitialWaterfall> interstitialAdWaterfall);
    void Dispose() override { openSubscription->Dispose(); }

private:
    Disposable openSubscription;
};

// Adds buttons to the developer console that check the advertising id and the remote configuration.
Task<> AddAdsValidationButtons();

} // namespace services
