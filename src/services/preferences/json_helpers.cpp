/*
 * Fetches the text that the header's JSON readers parse, given directly or taken from a file or a
 * resource, and throws if it can't be loaded.
 */
#include "services/preferences/json_helpers.h"

#include "engine/data/files.h"
#include "engine/data/resources.h"
#include "library/values/impossible_case.h"

namespace services {

std::string JsonConvert2::JsonText(std::string str, StrType strType) {
    switch (strType) {
    case StrType::Json: return str;
    case StrType::FilePath:
        if (auto text = ReadFile(str)) return *text;
        throw Exception("can't read " + str);
    }
    // Reached only by a value outside the enum, such as a cast number.
    throw ImpossibleCaseError(strType);
}

std::string Utils::LoadRequiredText(const std::string& path) {
    if (auto text = Resources::LoadText(path)) return *text;
    throw ArgumentError("there is no text resource " + path);
}

} // namespace services
