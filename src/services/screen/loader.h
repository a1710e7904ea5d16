#pragma once

#include "library/core/instance_scene_behaviour.h"

namespace services {

// A spinner, shown while the game is busy.
class Loader final : public InstanceSceneBehaviour<Loader> {
public:
    void Open();
    void Close();
    void EnableStep() override;
    void DisableStep() override;
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_Root;
};

} // namespace services
