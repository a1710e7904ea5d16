/*
 * Formats log lines, prints those above Debug and hands every line to the watchers. The other ways
 * to write end in the first `Write`, and they share one state that is created on first use.
 * `ConsoleRecord` is itself a watcher, subscribed from its constructor to its destructor.
 */
#include "engine/basics/console.h"

#include "engine/basics/errors.h"
#include "engine/basics/object.h"

#include <algorithm>
#include <cstdio>
#include <set>
#include <utility>

namespace engine {

namespace {

struct State {
    std::vector<std::pair<int, Console::Watcher>> watchers;
    std::set<std::string> writtenOnce;
    int lastNumber = 0;
};

State& GetState() {
    static State* state = new State; // never destroyed: destructors of other statics may still write
    return *state;
}

const char* Prefix(Severity severity) {
    switch (severity) {
    case Severity::Warning: return "warning: ";
    case Severity::Error: return "error: ";
    case Severity::Exception: return "exception: ";
    default: return "";
    }
}

} // namespace

void Console::Write(Severity severity, std::string_view text, const Object* context) {
    Line line{severity, std::string(text)};
    if (context) line.text += " (" + context->Description() + ")";
    if (severity > Severity::Debug) std::fprintf(stderr, "%s%s\n", Prefix(severity), line.text.c_str());
    auto watchers = GetState().watchers; // a copy: a watcher may unsubscribe itself
    // Because of the copy, a watcher that another one removes during this loop still receives this
    // line.
    for (auto& [number, watcher] : watchers) watcher(line);
}

void Console::Write(const std::exception_ptr& error, const Object* context) {
    Write(Severity::Exception, Describe(error), context);
}

void Console::WriteOnce(Severity severity, const std::string& text, const Object* context) {
    // Only the text is the key: the same text with another severity or context is dropped too.
    if (GetState().writtenOnce.insert(text).second) Write(severity, text, context);
}

int Console::Watch(Watcher watcher) {
    // Numbers start at 1 and aren't reused, so a late `Unwatch` can't remove a newer watcher.
    GetState().watchers.emplace_back(++GetState().lastNumber, std::move(watcher));
    return GetState().lastNumber;
}

void Console::Unwatch(int number) {
    std::erase_if(GetState().watchers, [number](const auto& entry) { return entry.first == number; });
}

// The callback holds `this`, so a record must stay where it is, which is why it can't be copied.
ConsoleRecord::ConsoleRecord()
    : m_Number(Console::Watch([this](const Console::Line& line) { m_Lines.push_back(line); })) {}

ConsoleRecord::~ConsoleRecord() { Console::Unwatch(m_Number); }

int ConsoleRecord::Count(std::string_view text, Severity from) const {
    return static_cast<int>(std::ranges::count_if(m_Lines, [&](const Console::Line& line) {
        // Severities compare in declaration order, so `Error` also counts exceptions. An empty
        // text is found in every line, which `Errors` relies on.
        return line.severity >= from && line.text.find(text) != std::string::npos;
    }));
}

} // namespace engine
