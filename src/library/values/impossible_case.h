#pragma once

#include "engine/basics/errors.h"
#include "library/values/text.h"

#include <typeinfo>

namespace library {

// Thrown for an enumeration value that the code has no case for: corrupt data, or a forgotten case.
struct ImpossibleCaseError : Exception {
    template <class E>
    explicit ImpossibleCaseError(E value, const std::string& type = ReadableName(typeid(E)))
        : Exception("impossible case of " + type + ": " + ToText(value)) {}
};

} // namespace library
