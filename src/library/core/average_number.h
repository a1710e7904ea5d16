#pragma once

#include "layers.h"

#include <cmath>
#include <vector>

namespace library {

// A moving average of the most recent numbers.
class AverageNumber {
public:
    // `count` is the size of the window; at least 1.
    explicit AverageNumber(int count)
        : numbers(static_cast<size_t>(count)) {}

    // Adds a number. If it isn't finite or the sum overflows, the window is cleared and the number counts as 0.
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
