#include "game/world/objects/object_bottom.h"

#include "engine/objects/component_class.h"
#include "game/world/objects/object_flip.h"

namespace game {

FIELDS(ObjectBottom, InteractableObject, m_Center, m_Width)

Vector3 ObjectBottom::GetOffset() const {
    Vector3 offset = m_Center;
    Run<ObjectFlip>([&offset](ObjectFlip& flip) {
        if (flip.IsFliped()) offset.x = -offset.x;
    });
    return offset;
}

COMPONENTS(ObjectBottom)

} // namespace game
