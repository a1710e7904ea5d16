#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Returns the file's contents, or nullopt if it is missing or unreadable.
std::optional<std::string> ReadFile(const std::filesystem::path& file);

// Replaces the file atomically: after a crash or power loss it holds either the old text or the new. Creates its
// folder. Throws if it can't be written, leaving the old text intact.
void WriteFile(const std::filesystem::path& file, std::string_view text);

// Returns the game's private folder for saves, preferences and downloads.
const std::filesystem::path& DataFolder();
void SetDataFolder(std::filesystem::path folder);
// Returns the operating system's standard location for the data folder.
std::filesystem::path DefaultDataFolder();

} // namespace engine
