#include "services/reset/clean_dialog.h"

#include "engine/objects/component_class.h"
#include "services/elements/gui_elements_manager.h"
#include "services/sound/interface_sound.h"

namespace services {

FIELDS(CleanDialog, AdvancedSceneBehaviour, m_ParentPanel, m_ConfirmPanel)
OPERATIONS(CleanDialog, AdvancedSceneBehaviour, OnAccept, OnCancel)

void CleanDialog::SetActions(Action<> accept, Action<> cancel) {
    m_Accept = std::move(accept);
    m_Cancel = std::move(cancel);
}

// The back key closes the dialog without calling either callback.
void CleanDialog::Enable(bool show) {
    if (show == (m_Back != nullptr)) return;
    GuiElementsManager::Instance->SetElementStatus("Dock", "CleanDialog", show);
    m_ParentPanel->SetActive(show);
    m_ConfirmPanel->SetActive(show);
    m_Back = show ? BackManager::Instance->Register(std::make_shared<BackEntity>(this, &CleanDialog::Hide))
                  : BackManager::Instance->Unregister(m_Back);
}

void CleanDialog::OnAccept() {
    PlayClick(Host().Parent());
    Enable(false);
    if (m_Accept) m_Accept();
}

void CleanDialog::OnCancel() {
    PlayClick(Host().Parent());
    Enable(false);
    if (m_Cancel) m_Cancel();
}

COMPONENTS(CleanDialog)

} // namespace services
