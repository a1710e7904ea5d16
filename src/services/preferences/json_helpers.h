#pragma once

#include "engine/data/document.h"
#include "engine/tasks/task.h"
#include "library/core/log_time_scope.h"
#include "library/values/either.h"

#include <array>
#include <future>

// Reads JSON into records and lists. Unlike `FromDocument`, all of these fail on a value of the wrong type.
namespace services {

namespace JsonExts {

// Throws a FormatError for the first fault.
template <class T>
T ToObject(JsonValue node, bool allowUnknownMembers) {
    T value{};
    Faults faults;
    DocumentReader reader(node, &faults);
    if (allowUnknownMembers) reader.IgnoreUnknownMembers();
    Transfer(reader, value);
    if (!faults.empty()) throw FormatError(faults.front());
    return value;
}

// Ignores members that T doesn't declare.
template <class T>
T ToObjectFaster(JsonValue node) {
    return ToObject<T>(node, true);
}
// The same: a reader keeps no state between calls, so every one is fresh.
template <class T>
T ToObjectFasterComplex(JsonValue node) {
    return ToObjectFaster<T>(node);
}

} // namespace JsonExts

namespace JsonConvert2 {

enum class StrType : int32_t { Json, FilePath };
ENUM_NAMES(StrType, Json, FilePath)

// Returns `str` itself, or the contents of the file that it names. Throws if that can't be read.
std::string JsonText(std::string str, StrType strType);

template <class T>
T DeserializeObjectFaster(std::string json) {
    return JsonExts::ToObjectFaster<T>(Json(std::move(json)).Root());
}

// Logs how long the parse took.
template <class A>
A ReadFromJsonSync(std::string str, StrType strType, const std::string& debugName) {
    LogTimeScope scope("json parse `" + debugName + "`", true);
    return DeserializeObjectFaster<A>(JsonText(std::move(str), strType));
}

// Parses on a worker thread, and completes on the main thread.
template <class A>
Task<A> ReadFromJsonAsync(std::string str, StrType strType, std::string /*debugName*/) {
    auto parse = [str, strType] { return DeserializeObjectFaster<A>(JsonText(str, strType)); };
    std::future<A> parsed = std::async(std::launch::async, parse);
    while (parsed.wait_for(std::chrono::seconds(0)) != std::future_status::ready) co_await AfterTimeUpdate();
    co_return parsed.get();
}

} // namespace JsonConvert2

namespace Utils {

// Returns the error on the left. A member that A doesn't declare is an error too.
template <class A>
Either<std::exception_ptr, A> ParseJson(std::string json) {
    using Result = Either<std::exception_ptr, A>;
    try {
        return Result::Right(JsonExts::ToObject<A>(Json(std::move(json)).Root(), false));
    } catch (const std::exception&) {
        return Result::Left(std::current_exception());
    }
}

// Throws if there is no such text resource.
std::string LoadRequiredText(const std::string& path);

template <class A>
Either<std::exception_ptr, A> LoadAndParseResource(const std::string& path) {
    return ParseJson<A>(LoadRequiredText(path));
}

// Returns the same hash for every order of its two or three arguments.
template <class... T>
int32_t HashCodeCombineIgnoreOrder(const T&... objects) {
    std::array hashes{HashOf(objects)...};
    std::ranges::sort(hashes);
    int32_t combined = 0;
    for (int32_t hash : hashes) combined = CombineHashes(combined, hash);
    return combined;
}

} // namespace Utils

} // namespace services
