/*
 * Reads the arguments from left to right into an `Options`. Names in the table `WithValue` consume
 * the next argument; the others are flags or script commands, so the commands must have been added
 * before `ReadOptions` runs. If an option is repeated, the last value counts, but overlays,
 * settings and commands are collected in their order. Any mistake throws, so a caller never gets
 * half-read options.
 */
#include "engine/play/options.h"

#include "engine/basics/errors.h"
#include "engine/play/script_commands.h"

#include <charconv>
#include <cstdio>

namespace engine {

const char* const Options::Usage = R"(Usage: medvale [options], or ./play [options] in a checkout
  --script FILE      plays a script as fast as possible; in a checkout (see docs/scripts.md)
  --headless         opens no window
  --fullscreen       fills the screen; F11 switches
  --size WxH         the window's size in pixels; 1280x720 by default
  --data FOLDER      the folder for saves, preferences and logs
  --content FOLDER   overlays the game's content with this folder; may be repeated
  --seed N           seeds the random number generator
  --set NAME=VALUE   a setting for tests, such as date=2025-12-24 or language=de
  --COMMAND          runs a script command after the script's last line
)";

static std::pair<std::string, std::string> ReadSetting(const std::string& text) {
    // Splits at the first equals sign: "a=b=c" sets a to "b=c", and "a=" sets it to an empty text.
    size_t equals = text.find('=');
    if (equals == std::string::npos) throw ArgumentError("--set: expected NAME=VALUE, not " + text);
    return {text.substr(0, equals), text.substr(equals + 1)};
}

static uint64_t ReadSeed(const std::string& text) {
    uint64_t seed = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), seed);
    // Parsing stops at the first character that isn't a digit, so only after a complete read does
    // `end` point to the terminator. "12x" fails there, "-1" fails at its sign, and a number
    // beyond 64 bits gives an error code.
    if (error != std::errc() || *end) throw ArgumentError("--seed: expected a whole number, not " + text);
    return seed;
}

static void ReadSize(Options& options, const std::string& text) {
    char rest = 0;
    // At most five characters are read for each number, so neither can overflow. `rest` detects
    // trailing text: "1280x720p" fills three values instead of two, and "1280" just one.
    int found = std::sscanf(text.c_str(), "%5dx%5d%c", &options.width, &options.height, &rest);
    if (found != 2 || options.width < 1 || options.height < 1)
        throw ArgumentError("--size: expected something like 1280x720, not " + text);
    options.sizeGiven = true;
}

using Take = void (*)(Options& options, const std::string& value);
// An option that takes a value needs an entry here, or its name is treated as a flag. `Usage` is
// separate text and has to be kept in step.
static constexpr std::pair<std::string_view, Take> WithValue[] = {
    {"--script", [](Options& options, const std::string& value) { options.script = value; }},
    {"--size", ReadSize},
    {"--data", [](Options& options, const std::string& value) { options.data = value; }},
    {"--content", [](Options& options, const std::string& value) { options.content.emplace_back(value); }},
    {"--seed", [](Options& options, const std::string& value) { options.seed = ReadSeed(value); }},
    {"--set", [](Options& options, const std::string& value) { options.settings.push_back(ReadSetting(value)); }},
};

// The fixed names are tested first, so a script command with the same name as one of them can't be
// run this way.
static void TakeWithoutValue(Options& options, const std::string& name) {
    if (name == "--headless")
        options.headless = true;
    else if (name == "--fullscreen")
        options.fullscreen = true;
    else if (name == "--help")
        options.help = true;
    else if (name.starts_with("--") && ScriptCommands::Find(name.substr(2)))
        options.lastCommands.push_back(name.substr(2));
    else
        throw ArgumentError("unknown option " + name);
}

Options ReadOptions(std::span<const char* const> arguments) {
    Options options;
    for (size_t i = 0; i < arguments.size(); i++) {
        std::string name = arguments[i];
        // Compares the name with the first half of each entry only.
        auto known = std::ranges::find(WithValue, name, &std::pair<std::string_view, Take>::first);
        if (known == std::end(WithValue)) {
            TakeWithoutValue(options, name);
        } else {
            // An empty one comes from an unset shell variable, and would mean the player's own data folder.
            if (++i == arguments.size() || !*arguments[i]) throw ArgumentError(name + ": a value is missing");
            // The index has moved on to the value, so the loop doesn't read it as an option. The
            // value may therefore begin with dashes itself: `--data --headless` names a folder.
            known->second(options, arguments[i]);
        }
    }
    // Checked only after the loop, because `--script` may come after the commands that need it.
    if (options.script.empty() && !options.lastCommands.empty())
        throw ArgumentError("--" + options.lastCommands.front() + " needs a --script");
    return options;
}

} // namespace engine
