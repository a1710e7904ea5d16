#pragma once

#include "library/core/fetch_instance_scene_behaviour.h"

namespace services {

// Passes the build's defaults to the external service, fetches its settings and passes them to `RemoteConfig`, once per
// run. A failed fetch isn't retried: the defaults apply.
class InitRemoteConfig final : public FetchInstanceSceneBehaviour<InitRemoteConfig> {
public:
    void CreationStep() override;
    Routine Fetch() override;
    void OnFetched() override;

private:
    static void SetupQualityControlTest();
};

} // namespace services
