#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

// A persistent key-value store for small values; any string is a valid key. A value can be read as soon as it is set,
// and is stored by `Flush`, like any file that `WriteFile` writes. Reading a value as another type returns the
// fallback.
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
    // Writes on another thread, for use during play: the disk may take longer than a frame. `Flush` and `Reload` wait
    // for it; another call doesn't.
    static void FlushInBackground();
    // Discards the values in memory; the next access reads the file in the data folder.
    static void Reload();
};

} // namespace engine
