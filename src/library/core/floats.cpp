#include "library/core/floats.h"

#include "library/values/impossible_case.h"

namespace library {

inline namespace FloatExts {

static float RemapEmptyRange(float from1, float to1, float from2, float to2, RemapEmptyRangeBehaviour behaviour) {
    switch (behaviour) {
    case RemapEmptyRangeBehaviour::TakeStart: return from2;
    case RemapEmptyRangeBehaviour::TakeEnd: return to2;
    case RemapEmptyRangeBehaviour::ThrowException:
        throw ArgumentError("Can't remap source range [" + ToText(from1) + ".." + ToText(to1) + "] to target range [" +
                            ToText(from2) + ".." + ToText(to2) + "] because the source range is empty!");
    }
    throw ImpossibleCaseError(behaviour);
}

float Remap(float value, float from1, float to1, float from2, float to2, RemapEmptyRangeBehaviour emptyRangeBehaviour,
            bool clamp) {
    if (from1 == to1) return RemapEmptyRange(from1, to1, from2, to2, emptyRangeBehaviour);
    float part = (value - from1) / (to1 - from1);
    return (clamp ? Clamp01(part) : part) * (to2 - from2) + from2;
}

float RemapClamped(float value, float from1, float to1, float from2, float to2,
                   RemapEmptyRangeBehaviour emptyRangeBehaviour) {
    return Remap(value, from1, to1, from2, to2, emptyRangeBehaviour, true);
}

} // namespace FloatExts

} // namespace library
