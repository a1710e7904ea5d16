#include "library/core/log_time_scope.h"

#include "engine/basics/console.h"
#include "engine/basics/time.h"
#include "library/core/log.h"
#include "library/core/pools.h"

namespace library {

static constexpr float SlowMilliseconds = 5;

LogTimeScope::LogTimeScope(std::string title, bool logStart, Action<const std::string&> customLogAction)
    : m_Title(std::move(title))
    , m_LogStart(logStart)
    , m_CustomLogAction(std::move(customLogAction))
    , m_Timestamp(Time::Real()) {
    if (m_LogStart) Write("--- STARTING `" + m_Title + "` ---");
}

LogTimeScope::~LogTimeScope() {
    float elapsed = static_cast<float>((Time::Real() - m_Timestamp) * 1000);
    if (elapsed <= SlowMilliseconds && !m_LogStart) return;
    try {
        auto text = StringBuilderPool::Get();
        if (m_LogStart) *text += "--- FINISHING ";
        *text += "`" + m_Title + "` took " + ToText(elapsed) + "ms";
        if (m_LogStart) *text += " ---";
        Write(*text);
    } catch (...) {
        Console::Write(std::current_exception()); // a destructor must not throw
    }
}

void LogTimeScope::Write(const std::string& message) const {
    if (m_CustomLogAction)
        m_CustomLogAction(message);
    else
        Log::Info(message);
}

} // namespace library
