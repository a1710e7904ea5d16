#include "engine/play/options.h"

#include "engine/basics/errors.h"
#include "engine/play/script_commands.h"

#include <charconv>
#include <cstdio>

namespace engine {

const char* const Options::Usage = R"(./play [options]
  --script FILE      lets a script play, as fast as the machine can
  --headless         opens no window
  --size WxH         the screen in pixels, 1280x720 if not said
  --data FOLDER      keeps saves and preferences there
  --content FOLDER   lays another content folder over the game's own
  --seed N           begins chance at a certain point
  --set NAME=VALUE   a setting that the game offers to tests, as date=2025-12-24
  --COMMAND          a command of the game, done after the script's last line
)";

static std::pair<std::string, std::string> ReadSetting(const std::string& text) {
    size_t equals = text.find('=');
    if (equals == std::string::npos) throw ArgumentError("--set: expected NAME=VALUE, not " + text);
    return {text.substr(0, equals), text.substr(equals + 1)};
}

static uint64_t ReadSeed(const std::string& text) {
    uint64_t seed = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), seed);
    if (error != std::errc() || *end) throw ArgumentError("--seed: expected a whole number, not " + text);
    return seed;
}

static void ReadSize(const std::string& text, Options& options) {
    char rest = 0;
    int found = std::sscanf(text.c_str(), "%5dx%5d%c", &options.width, &options.height, &rest);
    if (found != 2 || options.width < 1 || options.height < 1)
        throw ArgumentError("--size: expected something like 1280x720, not " + text);
}

Options ReadOptions(std::span<const char* const> arguments) {
    Options options;
    for (size_t i = 0; i < arguments.size(); i++) {
        std::string name = arguments[i];
        auto value = [&]() -> std::string {
            if (i + 1 == arguments.size()) throw ArgumentError(name + ": a value is missing");
            return arguments[++i];
        };
        if (name == "--script") options.script = value();
        else if (name == "--headless") options.headless = true;
        else if (name == "--size") ReadSize(value(), options);
        else if (name == "--data") options.data = value();
        else if (name == "--content") options.content.emplace_back(value());
        else if (name == "--seed") options.seed = ReadSeed(value());
        else if (name == "--set") options.settings.push_back(ReadSetting(value()));
        else if (name == "--help") options.help = true;
        else if (name.starts_with("--") && ScriptCommands::Find(name.substr(2))) options.lastCommands.push_back(name.substr(2));
        else throw ArgumentError("unknown option " + name);
    }
    if (options.script.empty() && !options.lastCommands.empty())
        throw ArgumentError("--" + options.lastCommands.front() + " needs a --script");
    return options;
}

} // namespace engine
