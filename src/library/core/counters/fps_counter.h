#pragma once

#include "library/core/average_number.h"
#include "library/core/counters/counter.h"

namespace library {

// Shows frames per second, averaged over the last ten frames.
class FpsCounter final : public Counter {
public:
    FpsCounter()
        : Counter({70, 10}) {}
    // Creates the counter, unless it exists already.
    static void Instantiate();

protected:
    void Sample() override;
    std::string MakeText() const override;

private:
    AverageNumber m_Frames{10};
};

} // namespace library
