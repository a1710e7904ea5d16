#pragma once

#include "layers.h"

#include <cstdint>
#include <string>

namespace engine {
class FieldList;
}

namespace library {

// A fraction: 1 is 100 %. Sums may leave the range from 0 to 1.
class Percentage {
public:
    Percentage() = default;
    explicit Percentage(float value)
        : _value(value) {}

    float value() const { return _value; }
    float value100() const { return _value * 100; }
    void SetValue100(float percent) { _value = percent / 100; }
    // Returns true with this probability, using the game's generator.
    bool checkRandomChance() const;

    friend Percentage operator+(Percentage a, Percentage b) { return Percentage(a._value + b._value); }
    friend Percentage operator-(Percentage a, Percentage b) { return Percentage(a._value - b._value); }
    friend bool operator<(Percentage a, Percentage b) { return a._value < b._value; }
    friend bool operator>(Percentage a, Percentage b) { return a._value > b._value; }
    friend bool operator<=(Percentage a, Percentage b) { return a._value <= b._value; }
    friend bool operator>=(Percentage a, Percentage b) { return a._value >= b._value; }
    friend bool operator==(Percentage a, Percentage b);
    int32_t GetHashCode() const;
    std::string ToString() const;

    void Fields(FieldList& list);

private:
    float _value = 0;
};

} // namespace library
