#pragma once

#include "engine/interface/button.h"
#include "library/core/instance_scene_behaviour.h"
#include "services/back/back_manager.h"

namespace services {

// Asks whether to leave the game.
class BackWindow final : public InstanceSceneBehaviour<BackWindow> {
public:
    void ShowDialog(bool show);
    void FirstFrameStep() override;
    void Fields(FieldList&) override;

private:
    void Hide() { ShowDialog(false); }
    void Close();
    void Confirm();

    Ref<Button> m_CloseButton, m_ConfirmButton;
    Ref<SceneObject> m_Panel; // inactive while the window is closed
    std::shared_ptr<BackEntity> m_BackEntity;
};

} // namespace services
