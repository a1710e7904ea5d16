#pragma once

#include "engine/basics/event.h"
#include "library/core/instance_scene_behaviour.h"

namespace services {

// Asks the player for confirmation before the worlds are reset:
//
//     ResetDialog::Instance->ShowDialog([] { ResetWorlds(); }, {});
class ResetDialog final : public InstanceSceneBehaviour<ResetDialog> {
public:
    // Shows the dialog. If the back key closes it, neither callback is called.
    void ShowDialog(Action<> accept, Action<> cancel);

private:
    Ref<SceneObject> m_Object; // the last dialog; it stays, closed, until the next one
};

} // namespace services
