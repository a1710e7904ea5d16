#include "game/world/drag/drag_objects_sorting_manager.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"

#include <algorithm>

namespace game {

FIELDS(DragObjectsSortingManager, AdvancedSceneBehaviour, ZetIntervals, m_DraggingTransform)

void DragObjectsSortingManager::Refresh() {
    if (m_DraggingTransform) {
        std::vector<SceneObject*> drags = m_DraggingTransform->Children();
        std::ranges::stable_sort(drags, {}, &SceneObject::Name);
        for (size_t i = 0; i < drags.size(); i++)
            drags[i]->SetLocalPosition({0, 0, static_cast<float>(i) * ZetIntervals});
    }
    OnRefresh();
}

COMPONENTS(DragObjectsSortingManager)

} // namespace game
