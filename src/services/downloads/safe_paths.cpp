/*
 * Makes text from a server usable as local names without touching the disk: one function rewrites
 * a single name, the other only judges a whole path.
 */
#include "services/downloads/safe_paths.h"

#include <algorithm>
#include <cctype>
#include <filesystem>

namespace services {

std::string SafeFileName(std::string_view name) {
    static constexpr std::string_view digits = "0123456789ABCDEF";
    bool isDots = name == "." || name == "..";
    std::string safe;
    for (unsigned char c : name) {
        if (isDots || c == '/' || c == '\\' || c < ' ' || c == 0x7F)
            safe += {'%', digits[c >> 4], digits[c & 15]};
        else
            safe += static_cast<char>(c);
    }
    return safe;
}

bool IsSafeRelativePath(std::string_view path) {
    using namespace std::string_view_literals;
    // The sv suffix keeps the zero byte in the set; a plain literal would end before it.
    if (path.starts_with('/') || path.find_first_of("\\\0"sv) != path.npos) return false;
    std::filesystem::path parts(path);
    return std::find(parts.begin(), parts.end(), "..") == parts.end();
}

} // namespace services
