/*
 * Collects the active dynamic and static objects of a marked part of the world; both getters walk
 * the hierarchy anew on each call, so their lists show its present state.
 */
#include "game/save/project_share_entity.h"

#include "engine/data/fields.h"
#include "game/objects/dynamic_object.h"

namespace game {

FIELDS(ProjectShareEntity, Component, m_FileName, m_DestinationTransform, m_Persistent)

template <class T> static std::vector<Ref<T>> ActiveBelow(const Ref<SceneObject>& root) {
    std::vector<Ref<T>> found;
    // Without a root the list stays empty.
    if (root) root->ForEach<T>(In::ActiveBelow, [&found](T& one) { found.push_back(&one); });
    return found;
}

std::vector<Ref<DynamicObject>> ProjectShareEntity::GetDynamicObjects() const {
    return ActiveBelow<DynamicObject>(m_DestinationTransform);
}

std::vector<Ref<StaticObject>> ProjectShareEntity::GetStaticObjects() const {
    return ActiveBelow<StaticObject>(m_DestinationTransform);
}

} // namespace game
