#pragma once

#include "engine/basics/event.h"
#include "layers.h"

#include <string>

namespace library {

// Logs how long its scope took, if that was more than 5 milliseconds. With `logStart` it always logs, and logs the
// start as well.
//
//     LogTimeScope scope("load the lobby");
class LogTimeScope {
public:
    // Writes to `Log::Info` unless given a custom action.
    explicit LogTimeScope(std::string title, bool logStart = false, Action<const std::string&> customLogAction = {});
    ~LogTimeScope();
    LogTimeScope(const LogTimeScope&) = delete;
    LogTimeScope& operator=(const LogTimeScope&) = delete;

private:
    void Write(const std::string& message) const;

    std::string m_Title;
    bool m_LogStart;
    Action<const std::string&> m_CustomLogAction;
    double m_Timestamp; // real time; advances by frames in a scripted run, so that its log is repeatable
};

// Names a scope for a profiler. No profiler is connected, so it costs nothing.
struct ProfilerScope {
    explicit ProfilerScope(std::string_view /*name*/) {}
};

} // namespace library
