#pragma once

#include "engine/basics/event.h"
#include "library/values/text.h"

namespace library {

enum class LogT : int32_t { Debug, Info, Warning, Error, Exception };
ENUM_NAMES(LogT, Debug, Info, Warning, Error, Exception)

// The log for all layers above the engine. Writes to the engine's console and notifies listeners (at all levels but
// `Debug`). Never throws: a listener's exception is written to the console. Main thread only.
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

    // Writes any value as `ToText` formats it. `context` is the object that the message is about.
    template <class T>
    static void Debug(const T& message, Ref<const Object> context = nullptr) {
        WriteDebug(ToText(message), context);
    }
    static void Info(const std::string& message);
    static void Warning(const std::string& message, Ref<const Object> context = nullptr);
    static void Error(const std::string& message, Ref<const Object> context = nullptr);
    static void Exception(const std::exception_ptr& exception);
    // These two also pass the listeners a key and value to attach to all later reports.
    static void Error(const std::string& message, const std::string& customKey, const std::string& customValue);
    static void Exception(const std::exception_ptr& exception, const std::string& customKey,
                          const std::string& customValue);
    static void SetCustomKey(const std::string& key, const std::string& value);
    static void LogT(const std::string& message, library::LogT logT);

private:
    static void WriteDebug(const std::string& message, Ref<const Object> context);
};

} // namespace library
