#pragma once

#include "engine/data/archive.h"
#include "engine/maths/curve.h"
#include "library/core/validation.h"
#include "library/tweens/eases.h"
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

// The ease of a tweener in a `GlidoManagerV2`:
//
//     { "_simple": "BackOut" }
//     { "_isComplex": true, "_complex": { "$type": "ComplexEase_Punch", "_vibrato": 4 } }
class SerializedEaseV2 final : public Invalidatable, public IValidationFieldsBlacklist {
public:
    class IComplexSerializedEase : public Data {
    public:
        virtual std::string easeName() const = 0;
        virtual void invalidate() {}
        virtual Ease ease() const = 0;
    };

    bool _isComplex = false;
    SimpleSerializedEase _simple = SimpleSerializedEase::Linear;
    std::shared_ptr<IComplexSerializedEase> _complex; // null counts as linear

    bool isComplex() const { return _isComplex; }
    bool isSimple() const { return !_isComplex; }
    const Ease& ease();
    void invalidate() override;
    // Forgets the complex ease if it isn't in use.
    void complexChanged();

    std::string ToString() const;
    std::vector<std::string> BlacklistedValidationFields() const override;
    void Fields(FieldList& list);

private:
    Transient<Ease> _ease;
};

class ComplexEase_AnimationCurve final : public SerializedEaseV2::IComplexSerializedEase {
public:
    Curve _curve = Curve::Line(0, 0, 1, 1);

    std::string easeName() const override { return "AnimationCurve"; }
    Ease ease() const override;
    void Fields(FieldList& list) override;
};

class ComplexEase_Punch final : public SerializedEaseV2::IComplexSerializedEase {
public:
    int32_t _vibrato = 10;
    float _elasticity = 1;

    std::string easeName() const override;
    Ease ease() const override { return Eases::punch(_vibrato, _elasticity); }
    void Fields(FieldList& list) override;
};

// A sine wave. It ends on the start value only if the amplitude curve ends at 0.
class ComplexEase_Shake final : public SerializedEaseV2::IComplexSerializedEase {
public:
    Curve _intensityOverTime = Curve::Line(0, 0, 1, 1), _amplitudeOverTime = Curve::Line(0, 0, 1, 1);
    float _intensityMulti = 20; // radians over the whole duration, at intensity 1

    std::string easeName() const override;
    Ease ease() const override;
    void Fields(FieldList& list) override;
};

} // namespace library
