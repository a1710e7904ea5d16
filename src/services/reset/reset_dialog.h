#pragma once

#include "engine/basics/event.h"
#include "library/core/instance_scene_behaviour.h"

namespace services {

// Has the child asked before the worlds are reset:
//
//     ResetDialog::Instance->ShowDialog([] { ResetWorlds(); }, {});
class ResetDialog final : public InstanceSceneBehaviour<ResetDialog> {
public:
    // Closed by the back key, it runs neither action.
    void ShowDialog(Action<> accept, Action<> cancel);

private:
    Ref<SceneObject> m_Object; // the last dialog; it stays, closed, until the next one
};

} // namespace services
