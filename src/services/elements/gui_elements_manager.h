#pragma once

#include "engine/basics/ordered.h"
#include "library/core/instance_scene_behaviour.h"

#include <string>

namespace services {

// Who hides which buttons and panels of the screen. Elements have a key; while at least one owner hides that, all
// elements of the key are hidden:
//
//     GuiElementsManager::Instance->SetElementStatus("Dock", "CleanDialog", true);
class GuiElementsManager final : public InstanceSceneBehaviour<GuiElementsManager> {
public:
    // `permit` true hides, in the owner's name; false takes that back.
    void SetElementStatus(const std::string& key, const std::string& owner, bool permit);
    // True while nobody hides the key.
    bool GetVisualState(const std::string& key) const;
    // Has all elements on active objects show or hide themselves.
    void Refresh();

private:
    OrderedMap<std::string, OrderedSet<std::string>> m_Permissions; // owners that hide, by key
};

} // namespace services
