#pragma once

#include "layers.h"

namespace library {

// Where in the code something was asked for, to name the place in messages. The texts live as long as the program.
//
//     void Watch(Action<> action, CallerData caller = CallerData::Here());
struct CallerData {
    const char* memberName = "";
    const char* filePath = "";
    int lineNumber = 0;

    // As a default argument: the place of the call.
    static constexpr CallerData Here(const char* memberName = __builtin_FUNCTION(),
                                     const char* filePath = __builtin_FILE(), int lineNumber = __builtin_LINE()) {
        return {memberName, filePath, lineNumber};
    }
};

} // namespace library
