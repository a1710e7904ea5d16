/*
 * Keeps a set of hiding owners for each key, and has the active elements read it again after each
 * status change.
 */
#include "services/elements/gui_elements_manager.h"

#include "engine/objects/component_class.h"
#include "services/elements/gui_element_base.h"

namespace services {

void GuiElementsManager::SetElementStatus(const std::string& key, const std::string& owner, bool permit) {
    if (permit)
        m_Permissions[key].Add(owner);
    else if (auto* owners = m_Permissions.Find(key))
        owners->Remove(owner);
    Refresh();
}

bool GuiElementsManager::GetVisualState(const std::string& key) const {
    const auto* owners = m_Permissions.Find(key);
    // Removing the last owner leaves an empty set behind, which counts like a missing key.
    return !owners || owners->Empty();
}

void GuiElementsManager::Refresh() {
    // Skipped elements can catch up later: GuiFilterElementBase refreshes in EnableStep.
    Misc::RunAll<GuiElementBase>([](GuiElementBase& element) { element.Refresh(); }, Inactive::Skip);
}

COMPONENTS(GuiElementsManager)

} // namespace services
