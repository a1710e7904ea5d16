#pragma once

#include "engine/basics/event.h"
#include "library/values/text.h"

namespace library {

enum class LogT : int32_t { Debug, Info, Warning, Error, Exception };
ENUM_NAMES(LogT, Debug, Info, Warning, Error, Exception)

// Where everything above the engine writes its diagnostics: to the engine's console, and to those who forward them (all
// levels but `Debug`). Writing never fails; an error of a listener is written to the console in its turn. From the main
// thread only.
//
//     Log::Error("no room for " + name, this);
//     catch (...) { Log::Exception(std::current_exception(), "scene", name); }
class Log {
public:
    struct CustomKey {
        std::string key, value;
    };
    inline static Event<const std::string&> infoEvent, warningEvent, errorEvent;
    inline static Event<const std::exception_ptr&> exceptionEvent;
    inline static Event<const CustomKey&> setCustomKeyEvent;

    // Of any value: its text form is written. The context is the object that the line is about.
    template <class T>
    static void Debug(const T& message, Ref<const Object> context = nullptr) {
        WriteDebug(ToText(message), context);
    }
    static void Info(const std::string& message);
    static void Warning(const std::string& message, Ref<const Object> context = nullptr);
    static void Error(const std::string& message, Ref<const Object> context = nullptr);
    static void Exception(const std::exception_ptr& exception);
    // These two also tell the listeners a pair to keep beside all later reports.
    static void Error(const std::string& message, const std::string& customKey, const std::string& customValue);
    static void Exception(const std::exception_ptr& exception, const std::string& customKey,
                          const std::string& customValue);
    static void SetCustomKey(const std::string& key, const std::string& value);
    static void LogT(const std::string& message, library::LogT logT);

private:
    static void WriteDebug(const std::string& message, Ref<const Object> context);
};

} // namespace library
