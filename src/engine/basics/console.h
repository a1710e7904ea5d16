#pragma once

#include <exception>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Object;

enum class Severity { Debug, Info, Warning, Error, Exception };

// The program's log, for the main thread alone: every line goes to whoever watches, and all but the Debug ones to
// standard error. Game code writes through the library's `Log`, which also tells the crash reports; only the engine
// itself writes here directly.
class Console {
public:
    struct Line {
        Severity severity;
        std::string text;
    };
    using Watcher = std::function<void(const Line&)>;

    // `context` is named in the line; it may be none or already destroyed.
    static void Write(Severity severity, std::string_view text, const Object* context = nullptr);
    static void Write(const std::exception_ptr& error, const Object* context = nullptr);
    // Only the first time that this text comes: for faults that would else fill the log frame by frame.
    static void WriteOnce(Severity severity, const std::string& text, const Object* context = nullptr);

    // Called for each line from now on, until the returned number is given to `Unwatch`.
    static int Watch(Watcher watcher);
    static void Unwatch(int number);
};

// Collects the lines written during its life, for tests and for tools that judge a run.
class ConsoleRecord {
public:
    ConsoleRecord();
    ~ConsoleRecord();
    ConsoleRecord(const ConsoleRecord&) = delete;
    ConsoleRecord& operator=(const ConsoleRecord&) = delete;

    const std::vector<Console::Line>& Lines() const { return m_Lines; }
    // How many lines of at least this severity hold the text.
    int Count(std::string_view text, Severity from = Severity::Debug) const;
    int Errors() const { return Count("", Severity::Error); }
    void Clear() { m_Lines.clear(); }

private:
    std::vector<Console::Line> m_Lines;
    int m_Number;
};

} // namespace engine
