#pragma once

#include "engine/records/archive.h"
#include "engine/records/curve.h"
#include "library/core/validation.h"
#include "library/tweens/eases.h"
#include "library/values/text.h"
#include "library/values/transient.h"

namespace library {

// Stored as these numbers: each family has ten to grow into.
enum class SimpleSerializedEase : uint16_t {
    // clang-format off
    Linear = 0,
    QuadIn = 10, QuadOut, QuadInOut,
    CubicIn = 20, CubicOut, CubicInOut,
    QuartIn = 30, QuartOut, QuartInOut,
    QuintIn = 40, QuintOut, QuintInOut,
    SineIn = 50, SineOut, SineInOut,
    CircularIn = 60, CircularOut, CircularInOut,
    ExpoIn = 70, ExpoOut, ExpoInOut,
    ElasticIn = 80, ElasticOut, ElasticInOut,
    BackIn = 90, BackOut, BackInOut,
    BounceIn = 100, BounceOut, BounceInOut,
    // clang-format on
};
ENUM_NAMES(SimpleSerializedEase, Linear, QuadIn, QuadOut, QuadInOut, CubicIn, CubicOut, CubicInOut, QuartIn, QuartOut,
           QuartInOut, QuintIn, QuintOut, QuintInOut, SineIn, SineOut, SineInOut, CircularIn, CircularOut,
           CircularInOut, ExpoIn, ExpoOut, ExpoInOut, ElasticIn, ElasticOut, ElasticInOut, BackIn, BackOut, BackInOut,
           BounceIn, BounceOut, BounceInOut)

inline namespace SimpleSerializedEase_ {
// Throws for a number that names no ease.
Ease toEase(SimpleSerializedEase simple);
} // namespace SimpleSerializedEase_

// Stored data that caches something built from it.
class Invalidatable {
public:
    virtual ~Invalidatable() = default;
    // Drops the cache, so that it is built again from the current data.
    virtual void invalidate() = 0;
};

// A stored ease: a named one, or a complex one that `ComplexPtr` points to.
template <class ComplexPtr>
class SerializedEaseBase : public Invalidatable, public IValidationFieldsBlacklist {
public:
    bool _isComplex = false;
    SimpleSerializedEase _simple = SimpleSerializedEase::Linear;
    ComplexPtr _complex; // null counts as linear

    bool isSimple() const { return !_isComplex; }
    const Ease& ease() {
        if (!_ease.value) _ease.value = !_isComplex ? toEase(_simple) : _complex ? _complex->ease() : Eases::linear;
        return _ease.value;
    }
    void invalidate() override {
        _ease.value = nullptr;
        if (_complex) _complex->invalidate();
    }
    // Forgets the complex ease if it isn't in use.
    void complexChanged() {
        if (!_isComplex) _complex = nullptr;
    }

    std::string ToString() const { return !_isComplex ? ToText(_simple) : _complex ? _complex->easeName() : "not set"; }
    std::vector<std::string> BlacklistedValidationFields() const override {
        return {_isComplex ? "_simple" : "_complex"};
    }

private:
    Transient<Ease> _ease;
};

// An ease with parameters, as a record.
class IComplexSerializedEase : public Data {
public:
    virtual std::string easeName() const = 0;
    virtual void invalidate() {}
    virtual Ease ease() const = 0;
};

// The ease of a tweener in a `GlidoManagerV2`:
//
//     { "_simple": "BackOut" }
//     { "_isComplex": true, "_complex": { "$type": "ComplexEase_Punch", "_vibrato": 4 } }
class SerializedEaseV2 final : public SerializedEaseBase<std::shared_ptr<IComplexSerializedEase>> {
public:
    bool isComplex() const { return _isComplex; }
    void Fields(FieldList& list);
};

class ComplexEase_AnimationCurve final : public IComplexSerializedEase {
public:
    Curve _curve = Curve::Line(0, 0, 1, 1);

    std::string easeName() const override { return "AnimationCurve"; }
    Ease ease() const override;
    void Fields(FieldList& list) override;
};

class ComplexEase_Punch final : public IComplexSerializedEase {
public:
    int32_t _vibrato = 10;
    float _elasticity = 1;

    std::string easeName() const override;
    Ease ease() const override { return Eases::punch(_vibrato, _elasticity); }
    void Fields(FieldList& list) override;
};

// A sine wave. It ends on the start value only if the amplitude curve ends at 0.
class ComplexEase_Shake final : public IComplexSerializedEase {
public:
    Curve _intensityOverTime = Curve::Line(0, 0, 1, 1), _amplitudeOverTime = Curve::Line(0, 0, 1, 1);
    float _intensityMulti = 20; // radians over the whole duration, at intensity 1

    std::string easeName() const override;
    Ease ease() const override;
    void Fields(FieldList& list) override;
};

} // namespace library
