/*
 * Combines the manager's answers for an element's own key and its group key into one SetVisible
 * call.
 */
#include "services/elements/gui_element_base.h"

#include "engine/records/fields.h"
#include "services/elements/gui_elements_manager.h"

namespace services {

FIELDS(GuiFilterElementBase, GuiElementBase, m_Key, m_GroupKey)

static bool IsShown(const std::string& key) {
    // Without a manager, nothing is hidden.
    return !GuiElementsManager::Instance || GuiElementsManager::Instance->GetVisualState(key);
}

void GuiFilterElementBase::Refresh() { SetVisible(IsShown(m_Key) && (m_GroupKey.empty() || IsShown(m_GroupKey))); }

} // namespace services
