/*
 * Caches the ease of an ease component: built on first request, kept until `invalidate` empties it
 * again.
 */
#include "library/tweens/serialized/component_ease.h"

#include "engine/objects/component_class.h"

namespace library {

FIELDS(SerializedEase, NoBase, _isComplex, _simple, _complex)

const Ease& ComplexSerializedEase::ease() {
    if (!_ease) _ease = createEase();
    return _ease;
}

COMPONENTS(Ease_AnimationCurve, Ease_Punch)

} // namespace library
