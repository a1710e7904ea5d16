#include "services/back/back_window.h"

#include "engine/objects/component_class.h"
#include "engine/play/application.h"
#include "services/elements/gui_elements_manager.h"
#include "services/sound/interface_sound.h"

namespace services {

FIELDS(BackWindow, AdvancedSceneBehaviour, m_CloseButton, m_ConfirmButton, m_Panel)

void BackWindow::FirstFrameStep() {
    m_CloseButton->m_Clicked += Action<>(this, &BackWindow::Close);
    m_ConfirmButton->m_Clicked += Action<>(this, &BackWindow::Confirm);
}

void BackWindow::ShowDialog(bool show) {
    if (show == m_Panel->ActiveSelf()) return;
    GuiElementsManager::Instance->SetElementStatus("Dock", "ExitDialog", show);
    m_Panel->SetActive(show);
    m_BackEntity = show ? BackManager::Instance->Register(std::make_shared<BackEntity>(this, &BackWindow::Hide))
                        : BackManager::Instance->Unregister(m_BackEntity);
}

void BackWindow::Close() {
    PlayClick(&Host());
    ShowDialog(false);
}

void BackWindow::Confirm() {
    PlayClick(&Host());
    Application::Quit();
}

COMPONENTS(BackWindow)

} // namespace services
