#pragma once

#include "library/core/time_span.h"

#include <compare>
#include <string>
#include <vector>

namespace engine {
class FieldList;
}

namespace library {

// A length of time, in seconds. May be negative.
class Duration {
public:
    Duration() = default;
    explicit Duration(float seconds)
        : _seconds(seconds) {}
    Duration(TimeSpan span)
        : _seconds(std::chrono::duration<float>(span).count()) {}

    float totalSeconds() const { return _seconds; }
    // Returns all the seconds, 90 for 1m 30s.
    float secondsInMinute() const { return _seconds; }
    // Rounds to the nearest millisecond. Throws for NaN or on overflow.
    TimeSpan ToTimeSpan() const;

    Duration operator+(Duration other) const { return Duration(_seconds + other._seconds); }
    std::partial_ordering operator<=>(const Duration& other) const { return _seconds <=> other._seconds; }
    // Treats two NaN durations as equal.
    bool operator==(const Duration& other) const;
    int32_t GetHashCode() const;
    // Formats the two largest units: "59.9s", "1m 30s", "1h 30m", "1d 1h".
    std::string ToString() const;

    Duration DeepCopy() const { return *this; }
    std::vector<std::string> GetDiff(Duration other) const;
    void Fields(FieldList& list);

private:
    float _seconds = 0;
};

// A range from which random durations are drawn.
class DurationRange {
public:
    DurationRange() = default;
    DurationRange(Duration min, Duration max)
        : _min(min)
        , _max(max) {}

    Duration min() const { return _min; }
    Duration max() const { return _max; }
    // Draws a new value at each call, both bounds included.
    float randomSeconds() const;

    bool operator==(const DurationRange&) const = default;
    int32_t GetHashCode() const;
    DurationRange DeepCopy() const { return *this; }
    std::vector<std::string> GetDiff(const DurationRange& other) const;
    void Fields(FieldList& list);

private:
    Duration _min, _max;
};

} // namespace library
