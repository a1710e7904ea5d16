#pragma once

#include "library/core/fetch_instance_scene_behaviour.h"

namespace services {

// Gives the build's defaults to the service outside, fetches its settings and hands them to `RemoteConfig`, once in a
// run. A fetch that fails isn't tried again: the defaults count.
class InitRemoteConfig final : public FetchInstanceSceneBehaviour<InitRemoteConfig> {
public:
    Routine Fetch() override;
    void OnFetched() override;
};

} // namespace services
