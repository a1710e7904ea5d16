#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <span>
#include <string>
#include <utility>
#include <vector>

namespace engine {

// The parsed command line.
struct Options {
    std::filesystem::path script; // empty: a person plays
    bool headless = false;
    bool fullscreen = false;
    std::optional<std::filesystem::path> data;
    std::vector<std::filesystem::path> content; // overlays on the game's own content
    int width = 1280, height = 720;
    bool sizeGiven = false; // else the window may be maximised to fit the screen
    std::optional<uint64_t> seed;
    std::vector<std::pair<std::string, std::string>> settings;
    std::vector<std::string> lastCommands; // commands that follow the script's last line
    bool help = false;

    static const char* const Usage;
};

// Parses the arguments. Throws ArgumentError for an unknown one.
Options ReadOptions(std::span<const char* const> arguments);

} // namespace engine
