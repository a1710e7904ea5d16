#include "library/tweens/serialized/component_ease.h"

#include "engine/objects/component_class.h"

namespace library {

FIELDS(SerializedEase, NoBase, _isComplex, _simple, _complex)

const Ease& ComplexSerializedEase::ease() {
    if (!_ease) _ease = createEase();
    return _ease;
}

const Ease& SerializedEase::ease() {
    if (!_ease.value) _ease.value = !_isComplex ? toEase(_simple) : _complex ? _complex->ease() : Eases::linear;
    return _ease.value;
}

void SerializedEase::invalidate() {
    _ease.value = nullptr;
    if (_complex) _complex->invalidate();
}

void SerializedEase::complexChanged() {
    if (!_isComplex) _complex = nullptr;
}

std::string SerializedEase::ToString() const {
    return !_isComplex ? ToText(_simple) : _complex ? _complex->easeName() : "not set";
}

std::vector<std::string> SerializedEase::BlacklistedValidationFields() const {
    return {_isComplex ? "_simple" : "_complex"};
}

COMPONENTS(Ease_AnimationCurve, Ease_Punch)

} // namespace library
