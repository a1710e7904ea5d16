#include "game/world/objects/object_scaler.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"

#include <cmath>

namespace game {

FIELDS(ObjectScaler, InteractableObject, m_ScaleTransform, m_PreserveScaleTransforms, m_DefaultScale)

void ObjectScaler::SetScale(float scale) {
    if (m_ScaleTransform) m_ScaleTransform->SetLocalScale({m_DefaultScale * scale, m_DefaultScale * scale, 1});
    RescalePreservedTransforms();
}

void ObjectScaler::RescalePreservedTransforms() {
    Vector3 own = Host().Scale();
    auto signedLike = [](float size, float sign) { return sign >= 0 ? std::abs(size) : -std::abs(size); };
    for (Ref<SceneObject> part : m_PreserveScaleTransforms) {
        if (!part) continue;
        Vector3 above = part->Parent() ? part->Parent()->Scale() : Vector3::One();
        if (above.Length() < 0.5f) above = Vector3::One();
        Vector3 now = part->LocalScale();
        part->SetLocalScale({signedLike(own.x / above.x, now.x), signedLike(own.y / above.y, now.y), now.z});
    }
}

COMPONENTS(ObjectScaler)

} // namespace game
