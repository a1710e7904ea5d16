#pragma once

#include "layers.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace library {

// The source location of a call, for messages. The strings live as long as the program.
//
//     void Watch(Action<> action, CallerData caller = CallerData::Here());
struct CallerData {
    std::string_view memberName;
    std::string_view filePath; // relative to the project, so that it doesn't reveal the build machine
    int lineNumber = 0;

    // Returns the caller's location when used as a default argument.
    static constexpr CallerData Here(std::string_view memberName = __builtin_FUNCTION(),
                                     std::string_view filePath = __builtin_FILE(), int lineNumber = __builtin_LINE()) {
        for (std::string_view folder : {"/src/", "/tests/"})
            if (size_t at = filePath.rfind(folder); at != filePath.npos) filePath.remove_prefix(at + 1);
        return {memberName, filePath, lineNumber};
    }

    std::string_view fileName() const;
    std::string AsString() const;      // "Watch @ src/game/door.cpp:12"
    std::string AsShortString() const; // "Watch @ door.cpp:12"
    std::string ToString() const { return AsString(); }
    bool operator==(const CallerData&) const = default;
    int32_t GetHashCode() const;
};

} // namespace library
