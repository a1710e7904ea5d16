#include "services/back/back_manager.h"

#include "engine/objects/component_class.h"
#include "engine/touch/touches.h"
#include "library/reactive/trackers.h"
#include "services/back/back_window.h"

namespace services {

std::shared_ptr<BackEntity> BackManager::Register(std::shared_ptr<BackEntity> entry) {
    m_Entities.push_back(entry);
    return entry;
}

std::nullptr_t BackManager::Unregister(const std::shared_ptr<BackEntity>& entry) {
    auto found = std::ranges::find(m_Entities, entry);
    if (found != m_Entities.end()) m_Entities.erase(found);
    return nullptr;
}

void BackManager::RegisterWhile(ITracker& tracker, Action<> action) {
    if (!Instance) return;
    auto entry = Instance->Register(std::make_shared<BackEntity>(std::move(action)));
    Track(tracker, [manager = Instance, entry] {
        if (manager) manager->Unregister(entry);
    });
}

void BackManager::FrameStep() {
    if (!Touches::BackPressed()) return;
    if (!m_Entities.empty())
        std::shared_ptr(m_Entities.back())->DoBack(); // it may unregister itself
    else if (BackWindow::Instance)
        BackWindow::Instance->ShowDialog(true);
}

COMPONENTS(BackManager)

} // namespace services
