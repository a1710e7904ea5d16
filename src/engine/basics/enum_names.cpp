/*
 * Splits "Left, Right" into views of "Left" and "Right" within the given text, leaving each value
 * 0 for `MakeEnumNames` to fill.
 */
#include "engine/basics/enum_names.h"

namespace engine {

std::vector<EnumName> SplitEnumNames(std::string_view names) {
    std::vector<EnumName> split;
    while (!names.empty()) {
        size_t end = std::min(names.find(','), names.size());
        split.push_back({names.substr(0, end), 0});
        names.remove_prefix(std::min(end + 1, names.size()));
        while (names.starts_with(' ')) names.remove_prefix(1);
    }
    return split;
}

} // namespace engine
