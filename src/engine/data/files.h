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
// folder. Throws if it can't be written, leaving the old text intact. A power cut just after it can still bring the old
// text back: see `FinishWrites`.
void WriteFile(const std::filesystem::path& file, std::string_view text);
// Waits until no power cut can undo the writes so far. Without it that takes a moment, on another thread, because the
// disk may need longer than a frame.
void FinishWrites();

// Renames a file that can't be used, so that nothing replaces it and it can be recovered by hand. Returns its new path,
// or nullopt if it can't be renamed.
std::optional<std::filesystem::path> SetAside(const std::filesystem::path& file, const std::string& reason);
// Returns the path for the file that is set aside: "world.unreadable-1" for "world.dat".
std::filesystem::path AsideName(std::filesystem::path file, const std::string& reason, int number);

// Returns the folder for saves, preferences and downloads. Other accounts of the computer can read it.
const std::filesystem::path& DataFolder();
void SetDataFolder(std::filesystem::path folder);
// Returns the operating system's standard location for the data folder.
std::filesystem::path DefaultDataFolder();

} // namespace engine
