#pragma once

#include <cstddef>
#include <initializer_list>
#include <vector>

namespace engine {

class FieldList;

// A point on a curve, with its incoming and outgoing slopes in value per unit of time.
struct CurveKey {
    float time = 0, value = 0;
    float in = 0, out = 0; // an infinite slope holds the earlier value until the later key

    void Fields(FieldList& list);
};

// A number that changes with time: smooth between its keys, constant before the first and after the last.
class Curve {
public:
    Curve() = default;
    Curve(std::initializer_list<CurveKey> keys);
    explicit Curve(std::vector<CurveKey> keys);
    static Curve Line(float fromTime, float fromValue, float toTime, float toValue);

    // Returns 0 if there are no keys.
    float Evaluate(float time) const;
    // Returns the keys sorted by time.
    const std::vector<CurveKey>& Keys() const { return m_Keys; }
    size_t Size() const { return m_Keys.size(); }

    void Fields(FieldList& list);

private:
    std::vector<CurveKey> m_Keys; // sorted by time, in data files too
};

} // namespace engine
