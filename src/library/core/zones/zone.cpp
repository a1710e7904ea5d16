/*
 * Derives a zone's rectangle from its object's current position and reports a missing name.
 */
#include "library/core/zones/zone.h"

#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"
#include "library/core/geometry/vectors.h"

namespace library {

FIELDS(Zone, Component, _size, _zoneName)

Rect Zone::rect() const { return RectUtils::FromCenter(Host().Position().XY(), _size); }

// An empty list means that the zone is valid; the error otherwise carries this zone.
std::vector<ValidationError> Zone::Validate() const {
    if (!_zoneName.empty()) return {};
    return {{"Zone name is empty", this, ErrorCategory::Critical_EmptyString}};
}

COMPONENTS(Zone)

} // namespace library
