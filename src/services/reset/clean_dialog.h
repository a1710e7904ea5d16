#pragma once

#include "library/core/advanced_scene_behaviour.h"
#include "services/back/back_manager.h"

namespace services {

// The window that asks whether to reset the worlds. Its template's buttons call `OnAccept` and `OnCancel`.
class CleanDialog final : public AdvancedSceneBehaviour {
public:
    void SetActions(Action<> accept, Action<> cancel);
    void Enable(bool show);
    void OnAccept();
    void OnCancel();
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    void Hide() { Enable(false); }

    Ref<SceneObject> m_ParentPanel, m_ConfirmPanel;
    Action<> m_Accept, m_Cancel;
    std::shared_ptr<BackEntity> m_Back; // set while the dialog is open
};

} // namespace services
