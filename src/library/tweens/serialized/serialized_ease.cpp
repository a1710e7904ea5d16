/*
 * Turns stored eases into callable functions. Named ones are looked up in a table by their number,
 * while the curve and shake eases build a closure from their parameters. Those closures hold
 * copies, so a later edit shows only in an ease that is created anew.
 */
#include "library/tweens/serialized/serialized_ease.h"

#include "engine/basics/errors.h"
#include "engine/records/data_class.h"
#include "library/values/text.h"

namespace library {

FIELDS(SerializedEaseV2, NoBase, _isComplex, _simple, _complex)
FIELDS(ComplexEase_AnimationCurve, Data, _curve)
FIELDS(ComplexEase_Punch, Data, _vibrato, _elasticity)
FIELDS(ComplexEase_Shake, Data, _intensityOverTime, _amplitudeOverTime, _intensityMulti)

Ease SimpleSerializedEase_::toEase(SimpleSerializedEase simple) {
    using namespace Eases;
    // By the tens and the ones of the enumeration's values.
    static constexpr float (*Families[][3])(float) = {
        {linear},
        {quadIn, quadOut, quadInOut},
        {cubicIn, cubicOut, cubicInOut},
        {quartIn, quartOut, quartInOut},
        {quintIn, quintOut, quintInOut},
        {sineIn, sineOut, sineInOut},
        {circularIn, circularOut, circularInOut},
        {expoIn, expoOut, expoInOut},
        {elasticIn, elasticOut, elasticInOut},
        {backIn, backOut, backInOut},
        {bounceIn, bounceOut, bounceInOut},
    };
    // `QuadInOut` is stored as 12, which gives family 1 and member 2.
    size_t family = static_cast<size_t>(simple) / 10, member = static_cast<size_t>(simple) % 10;
    // The bounds are tested before the lookup. The row of `linear` has one entry and nulls after
    // it, so the numbers 1 and 2 are refused as well.
    if (family >= std::size(Families) || member >= std::size(Families[0]) || !Families[family][member])
        throw ArgumentError("Unknown ease " + ToText(simple) + "!");
    return Families[family][member];
}

Ease ComplexEase_AnimationCurve::ease() const {
    return [curve = _curve](float p) { return curve.Evaluate(p); };
}

std::string ComplexEase_Punch::easeName() const {
    return "Punch(v: " + ToText(_vibrato) + ", e: " + ToText(_elasticity) + ")";
}

std::string ComplexEase_Shake::easeName() const { return "Shake(s: " + ToText(_intensityMulti) + ")"; }

Ease ComplexEase_Shake::ease() const {
    // At p = 0 the sine is 0, so the motion begins at its start value. With the default settings,
    // p = 0.5 gives 0.5 * sin(0.5 * 0.5 * 20) = 0.5 * sin(5), about -0.48.
    return [intensity = _intensityOverTime, amplitude = _amplitudeOverTime, multi = _intensityMulti](float p) {
        return amplitude.Evaluate(p) * std::sin(intensity.Evaluate(p) * p * multi);
    };
}

RECORDS(ComplexEase_AnimationCurve, ComplexEase_Punch, ComplexEase_Shake)

} // namespace library
