#pragma once

#include "engine/basics/errors.h"
#include "library/values/text.h"

#include <typeinfo>

namespace library {

// A value of an enumeration that the code has no case for: damaged data, or a case that was forgotten.
struct ImpossibleCaseError : Exception {
    template <class E>
    explicit ImpossibleCaseError(E value, const std::string& type = ReadableName(typeid(E)))
        : Exception("impossible case of " + type + ": " + ToText(value)) {}
};

} // namespace library
