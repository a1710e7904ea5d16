#pragma once

#include <cstddef>
#include <initializer_list>
#include <vector>

namespace engine {

class FieldList;

// A point that a curve goes through, and how steep it arrives and leaves: the value's change in one unit of time.
struct CurveKey {
    float time = 0, value = 0;
    float in = 0, out = 0; // an endless slope holds the earlier value up to the later key

    void Fields(FieldList& list);
};

// A number that changes with time: smooth between its keys, constant before the first and after the last.
class Curve {
public:
    Curve() = default;
    Curve(std::initializer_list<CurveKey> keys);
    explicit Curve(std::vector<CurveKey> keys);
    static Curve Line(float fromTime, float fromValue, float toTime, float toValue);

    // 0 without keys.
    float Evaluate(float time) const;
    // In the order of their times.
    const std::vector<CurveKey>& Keys() const { return m_Keys; }
    size_t Size() const { return m_Keys.size(); }

    void Fields(FieldList& list);

private:
    std::vector<CurveKey> m_Keys; // in the order of their times, in data too
};

} // namespace engine
