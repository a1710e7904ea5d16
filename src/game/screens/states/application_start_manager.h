#pragma once

#include "library/core/instance_scene_behaviour.h"

namespace game {

// Implemented by components that act on the very first start, or on the first start of a new version.
class IOnApllicationStart {
public:
    virtual ~IOnApllicationStart() = default;
    virtual void ApplicationFirstTimeStarted() = 0;
    virtual void ApplicationNewVersionFirstTimeStarted() = 0;
};

class ApplicationStartManager final : public InstanceSceneBehaviour<ApplicationStartManager> {
public:
    static constexpr int Order = 100;

    void CreationStep() override;
};

} // namespace game
