#pragma once

#include "library/tweens/property.h"

namespace library {

// Reads and writes one property of a target. The catalogues of tweeners and toggle elements are tables of these.
template <class Target, class Value>
struct TargetProperty {
    Value (*get)(const Target& target);
    void (*set)(Target& target, const Value& value);
};

// Makes the TargetProperty for a `Property`.
template <class P>
constexpr TargetProperty<typename P::Target, typename P::Value> Whole() {
    return {P::Get, P::Set};
}

// Makes the TargetProperty for one number of a vector or colour. Writing it keeps the other numbers.
template <class P, float P::Value::*Member>
constexpr TargetProperty<typename P::Target, float> PartOf() {
    return {[](const typename P::Target& target) { return P::Get(target).*Member; },
            [](typename P::Target& target, const float& part) {
                typename P::Value value = P::Get(target);
                value.*Member = part;
                P::Set(target, value);
            }};
}

} // namespace library
