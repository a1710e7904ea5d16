#include "game/world/snap/passengers.h"

#include "game/world/depth/position_hub.h"
#include "game/world/objects/object_base.h"
#include "game/world/snap/held.h"

namespace game {

bool HasPassengers(const SceneObject& object) {
    bool found = false;
    object.ForEach<SemiDynamicObject>(In::Below, [&](const SemiDynamicObject& one) {
        bool stands = &one.Host() != &object && one.Host().Parent()->Get<PositionHub>();
        found |= stands && SemiDynamicObject::IsTooLargeForShelves(one.GetMask());
    });
    return found;
}

bool TakesPassengers(const SceneObject& surface) {
    bool takes = true;
    surface.ForEach<IHeld>(In::Above, [&takes](const IHeld& one) { takes &= one.TakesPassengers(); });
    return takes;
}

} // namespace game
