#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The whole text, or none when there is no such file or it can't be read.
std::optional<std::string> ReadFile(const std::filesystem::path& file);

// Replaces the file as a whole: whenever the program or the device stops, either the old text is there or the new one.
// Makes the folder it lies in. Throws when it can't be written; the old text is then untouched.
void WriteFile(const std::filesystem::path& file, std::string_view text);

// The folder for all that the game keeps: saves, preferences, downloads. Ours alone.
const std::filesystem::path& DataFolder();
void SetDataFolder(std::filesystem::path folder);
// Where players' data lies by the rules of their system.
std::filesystem::path DefaultDataFolder();

} // namespace engine
