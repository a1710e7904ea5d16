/*
 * Formats an event as one line of text and appends it to a log file of limited size. AppendEvent
 * builds the line from the time, the name and the parameters, and AppendLine first has MakeRoom
 * shorten a full file. The file is opened anew for each event, so no stream stays open between
 * calls. A failure to write ends in a single console warning instead of an exception.
 */
#include "engine/outside/event_log.h"

#include "engine/basics/console.h"
#include "engine/basics/time.h"
#include "engine/data/files.h"
#include "engine/data/json.h"

#include <chrono>
#include <cstdio>
#include <fstream>

namespace engine {

static constexpr size_t MaxFileBytes = 1'000'000;
// After a cut at most 500,000 bytes remain, so a line of this length fits with plenty to spare.
static constexpr size_t MaxLineBytes = MaxFileBytes / 10;

// Returns the current UTC time, to the millisecond.
static std::string DateText() {
    using namespace std::chrono;
    auto now = sys_time<milliseconds>(milliseconds(static_cast<int64_t>(Time::Date() * 1000)));
    auto day = floor<days>(now);
    year_month_day date(day);
    // Flooring to the day leaves the time since midnight, which splits into hours, minutes,
    // seconds and milliseconds.
    hh_mm_ss time(now - day);
    char text[40];
    std::snprintf(text, sizeof text, "%04d-%02u-%02uT%02d:%02d:%02d.%03dZ", int(date.year()), unsigned(date.month()),
                  unsigned(date.day()), int(time.hours().count()), int(time.minutes().count()),
                  int(time.seconds().count()), int(time.subseconds().count()));
    return text;
}

static void AppendValue(std::string& out, const EventValue& value) {
    if (auto* text = std::get_if<std::string>(&value))
        AppendJsonText(out, *text);
    else if (auto* number = std::get_if<double>(&value))
        AppendJsonNumber(out, *number);
    else
        out += std::to_string(std::get<int64_t>(value));
}

// Drops the older half of a log that has no room for `bytes` more, so that it is rewritten rarely.
static void MakeRoom(const std::filesystem::path& file, size_t bytes) {
    std::error_code missing;
    auto size = std::filesystem::file_size(file, missing);
    // A file whose size can't be read, as before the first event, needs no room made.
    if (missing || size + bytes < MaxFileBytes) return;
    std::string text = ReadFile(file).value_or("");
    // Starts at the middle and moves on to the next line break, so the kept part begins with a
    // whole line. A file of 999,990 bytes is searched from 499,990. Without a line break in that
    // half, nothing is kept.
    size_t cut = text.find('\n', text.size() - std::min(text.size(), MaxFileBytes / 2));
    WriteFile(file, cut == text.npos ? "" : std::string_view(text).substr(cut + 1));
}

static bool AppendLine(const std::filesystem::path& file, const std::string& line) {
    try {
        MakeRoom(file, line.size());
    } catch (const std::exception&) {
        // Failing to shorten the file counts as failing to write, so the limit isn't exceeded.
        return false;
    }
    std::ofstream stream(file, std::ios::binary | std::ios::app);
    // Flushing before the check makes errors show that buffering would hide until the stream
    // closes.
    return stream.write(line.data(), static_cast<std::streamsize>(line.size())).flush().good();
}

void AppendEvent(std::string_view file, std::string_view name, const EventParameters& parameters) {
    std::string line = DateText() + " ";
    line += name;
    line += " {";
    for (const auto& [key, value] : parameters) {
        // The line ends in the opening brace only before the first parameter, which therefore gets
        // no comma.
        if (line.back() != '{') line += ',';
        AppendJsonText(line, key);
        line += ':';
        AppendValue(line, value);
    }
    line += '}';
    // The line break is added after the cut, so even a shortened line stays separate from the
    // next.
    if (!AppendLine(DataFolder() / file, line.substr(0, MaxLineBytes) + '\n'))
        Console::WriteOnce(Severity::Warning, "can't write " + std::string(file));
}

} // namespace engine
