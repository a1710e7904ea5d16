#pragma once

#include <exception>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Object;

enum class Severity { Debug, Info, Warning, Error, Exception };

// The program's log, for the main thread only. Every line goes to all watchers, and all but Debug lines to standard
// error. Game code writes through the library's `Log`, which also feeds the crash reports; only the engine writes here
// directly.
class Console {
public:
    struct Line {
        Severity severity;
        std::string text;
    };
    using Watcher = std::function<void(const Line&)>;

    // Writes a line that names `context`, which may be null or already destroyed.
    static void Write(Severity severity, std::string_view text, const Object* context = nullptr);
    static void Write(const std::exception_ptr& error, const Object* context = nullptr);
    // Writes each distinct text only once: for errors that would otherwise be logged every frame.
    static void WriteOnce(Severity severity, const std::string& text, const Object* context = nullptr);

    // Calls `watcher` for each new line, until the returned id is passed to `Unwatch`.
    static int Watch(Watcher watcher);
    static void Unwatch(int number);
};

// Collects the lines written during its lifetime, for tests and for tools that check a run.
class ConsoleRecord {
public:
    ConsoleRecord();
    ~ConsoleRecord();
    ConsoleRecord(const ConsoleRecord&) = delete;
    ConsoleRecord& operator=(const ConsoleRecord&) = delete;

    const std::vector<Console::Line>& Lines() const { return m_Lines; }
    // Counts the lines of at least this severity that contain the text.
    int Count(std::string_view text, Severity from = Severity::Debug) const;
    int Errors() const { return Count("", Severity::Error); }
    void Clear() { m_Lines.clear(); }

private:
    std::vector<Console::Line> m_Lines;
    int m_Number;
};

} // namespace engine
