#include "services/console/console_window.h"

#include "library/interface/buttons/ui_button.h"
#include "library/reactive/scene_object_dispose_tracker.h"
#include "services/back/back_manager.h"

namespace services {

void ConsoleWindow::EnableStep() {
    if (BackManager::Instance)
        m_Back = BackManager::Instance->Register(std::make_shared<BackEntity>(this, &ConsoleWindow::Close));
}

void ConsoleWindow::DisableStep() {
    if (BackManager::Instance && m_Back) m_Back = BackManager::Instance->Unregister(m_Back);
}

void ConsoleWindow::CloseOnClick(UIButton& button) {
    button.Apply(UIButton::Data([this] { Close(); }), AsDisposableTracker(*this));
}

} // namespace services
