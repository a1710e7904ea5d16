#include "library/reactive/caller_data.h"

#include "library/values/equality.h"

namespace library {

std::string_view CallerData::fileName() const {
    if (!filePath.data()) return "[null]";
    return filePath.substr(filePath.find_last_of("/\\") + 1);
}

static std::string Text(const CallerData& caller, std::string_view file) {
    return std::string(caller.memberName) + " @ " + std::string(file) + ":" + std::to_string(caller.lineNumber);
}
std::string CallerData::AsString() const { return Text(*this, filePath); }
std::string CallerData::AsShortString() const { return Text(*this, fileName()); }

int32_t CallerData::GetHashCode() const {
    int32_t member = 6749 ^ (memberName.data() ? HashOf(memberName) : 0);
    return CombineHashes(CombineHashes(member, filePath.data() ? HashOf(filePath) : 0), lineNumber);
}

} // namespace library
