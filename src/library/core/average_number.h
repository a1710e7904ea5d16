#pragma once

#include "layers.h"

#include <cmath>
#include <vector>

namespace library {

// The mean of the last numbers.
class AverageNumber {
public:
    // Of how many; at least 1.
    explicit AverageNumber(int count)
        : numbers(static_cast<size_t>(count)) {}

    // What isn't a finite number empties the window and counts as 0; so does a sum that has grown too large.
    void Add(float number) {
        sum = sum - numbers[index] + number;
        if (!std::isfinite(sum)) {
            numbers.assign(numbers.size(), 0);
            sum = number = std::isfinite(number) ? number : 0;
        }
        numbers[index] = number;
        index = (index + 1) % numbers.size();
        addedCount = std::min(addedCount + 1, numbers.size());
    }
    float average() const { return addedCount ? sum / static_cast<float>(addedCount) : 0; }
    bool reachedCount() const { return addedCount == numbers.size(); }

private:
    std::vector<float> numbers;
    float sum = 0;
    size_t index = 0; // the next to be replaced
    size_t addedCount = 0;
};

} // namespace library
