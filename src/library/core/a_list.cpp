#include "library/core/a_list.h"

namespace library::AList::checks {

static void Throw(const std::string& message, const char* parameter) {
    throw OutOfRangeError(message + " (" + parameter + ")");
}
static std::string Text(int64_t number) { return std::to_string(number); }

void Capacity(int64_t capacity, size_t size) {
    int64_t count = static_cast<int64_t>(size);
    if (capacity >= count) return;
    throw ArgumentError("Requested capacity " + Text(capacity) + " < current size " + Text(count) + " (capacity)");
}

void InsertIndex(int64_t index, size_t size) {
    int64_t count = static_cast<int64_t>(size);
    if (index < 0) Throw("index " + Text(index) + " < 0", "index");
    if (index > count) Throw("index " + Text(index) + " > count " + Text(count), "index");
}

void RemoveIndex(int64_t index, size_t size) {
    int64_t count = static_cast<int64_t>(size);
    if (index < 0) Throw(Text(index) + " < 0!", "index");
    if (index >= count) Throw(Text(index) + " >= count (" + Text(count) + ")!", "index");
}

void RemoveIndexReplacing(int64_t index, size_t size) {
    int64_t count = static_cast<int64_t>(size);
    if (index < 0) Throw(Text(index) + " < 0!", "index");
    if (index >= count) Throw("index " + Text(index) + " >= count " + Text(count), "index");
}

void CutOut(int64_t index, int64_t length, size_t size) {
    RemoveIndex(index, size);
    int64_t end = index + length, count = static_cast<int64_t>(size);
    if (length >= 0 && end <= count) return;
    Throw(Text(end) + " (" + Text(index) + " + " + Text(length) + ") >= count (" + Text(count) + ")!", "endIndex");
}

} // namespace library::AList::checks
