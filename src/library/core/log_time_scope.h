#pragma once

#include "engine/basics/event.h"
#include "layers.h"

#include <string>

namespace library {

// Reports how long the scope it stands in took, when that was more than 5 milliseconds. With `logStart` it always
// reports, and announces the start as well.
//
//     LogTimeScope scope("load the lobby");
class LogTimeScope {
public:
    // Without an action of its own it writes to `Log::Info`.
    explicit LogTimeScope(std::string title, bool logStart = false, Action<const std::string&> customLogAction = {});
    ~LogTimeScope();
    LogTimeScope(const LogTimeScope&) = delete;
    LogTimeScope& operator=(const LogTimeScope&) = delete;

private:
    void Write(const std::string& message) const;

    std::string m_Title;
    bool m_LogStart;
    Action<const std::string&> m_CustomLogAction;
    double m_Timestamp; // real time, which follows the frames in a scripted run: its log is the same each time
};

// Names a scope for a profiler. None is connected, so it costs nothing.
struct ProfilerScope {
    explicit ProfilerScope(std::string_view /*name*/) {}
};

} // namespace library
