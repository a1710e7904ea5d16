#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

// Small values that outlive the program, each under a text of any kind. A value set reads back at once; it is safe on
// disk after `Flush`. Read as another type than it was written, a value counts as missing.
class Preferences {
public:
    static bool Has(std::string_view key);
    static int32_t Int(std::string_view key, int32_t fallback = 0);
    static float Float(std::string_view key, float fallback = 0);
    static std::string Text(std::string_view key, std::string fallback = {});

    static void SetInt(std::string_view key, int32_t value);
    static void SetFloat(std::string_view key, float value);
    static void SetText(std::string_view key, std::string value);

    static void Flush();
    // Forgets what is in memory; the next use reads the data folder's file.
    static void Reload();
};

} // namespace engine
