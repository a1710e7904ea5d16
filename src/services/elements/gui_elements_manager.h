#pragma once

#include "engine/basics/ordered.h"
#include "library/core/instance_scene_behaviour.h"

#include <string>

namespace services {

// Tracks which owners hide which buttons and panels. Each element has a key; while at least one owner hides a key, all
// elements with that key are hidden:
//
//     GuiElementsManager::Instance->SetElementStatus("Dock", "CleanDialog", true);
class GuiElementsManager final : public InstanceSceneBehaviour<GuiElementsManager> {
public:
    // Hides the key on behalf of `owner` if `permit` is true; false withdraws that.
    void SetElementStatus(const std::string& key, const std::string& owner, bool permit);
    // Returns true while no owner hides the key.
    bool GetVisualState(const std::string& key) const;
    // Makes all elements on active objects update their visibility.
    void Refresh();

private:
    OrderedMap<std::string, OrderedSet<std::string>> m_Permissions; // the owners that hide each key
};

} // namespace services
