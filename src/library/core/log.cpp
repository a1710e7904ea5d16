#include "library/core/log.h"

#include "engine/basics/console.h"
#include "library/values/impossible_case.h"

namespace library {

template <class A>
static void NotifyListeners(const Event<const A&>& event, const A& value) {
    for (const auto& listener : event.Actions()) {
        try {
            listener(value);
        } catch (...) {
            Console::Write(std::current_exception());
        }
    }
}

static std::string ContextText(const std::string& key, const std::string& value) {
    return "Context=[" + key + ", " + value + "]";
}

void Log::WriteDebug(const std::string& message, Ref<const Object> context) {
    Console::Write(Severity::Debug, message, context.Get());
}

void Log::Info(const std::string& message) {
    Console::Write(Severity::Info, message);
    NotifyListeners(infoEvent, message);
}

void Log::Warning(const std::string& message, Ref<const Object> context) {
    Console::Write(Severity::Warning, message, context.Get());
    NotifyListeners(warningEvent, message);
}

void Log::Error(const std::string& message, Ref<const Object> context) {
    Console::Write(Severity::Error, message, context.Get());
    NotifyListeners(errorEvent, message);
}

void Log::Error(const std::string& message, const std::string& customKey, const std::string& customValue) {
    SetCustomKey(customKey, customValue);
    Console::Write(Severity::Error, message + ". " + ContextText(customKey, customValue));
    NotifyListeners(errorEvent, message);
}

void Log::Exception(const std::exception_ptr& exception) {
    Console::Write(exception);
    NotifyListeners(exceptionEvent, exception);
}

void Log::Exception(const std::exception_ptr& exception, const std::string& customKey, const std::string& customValue) {
    SetCustomKey(customKey, customValue);
    Console::Write(std::make_exception_ptr(engine::Exception(ContextText(customKey, customValue), exception)));
    NotifyListeners(exceptionEvent, exception);
}

void Log::SetCustomKey(const std::string& key, const std::string& value) {
    NotifyListeners(setCustomKeyEvent, CustomKey{key, value});
}

void Log::LogT(const std::string& message, library::LogT logT) {
    switch (logT) {
    case library::LogT::Debug: return Debug(message);
    case library::LogT::Info: return Info(message);
    case library::LogT::Warning: return Warning(message);
    case library::LogT::Error: return Error(message);
    case library::LogT::Exception: return Exception(std::make_exception_ptr(engine::Exception(message)));
    }
    throw ImpossibleCaseError(logT);
}

} // namespace library
