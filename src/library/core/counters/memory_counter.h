#pragma once

#include "library/core/average_number.h"
#include "library/core/counters/counter.h"

namespace library {

// Memory in mebibytes, the mean of the last ten frames. t: what the program has in use; r: what it has reserved for
// that; m: what of it is in small pieces; v: pictures of the graphics processor.
class MemoryCounter final : public Counter {
public:
    MemoryCounter()
        : Counter({10, 100}) {}
    // Shows it, unless it shows already.
    static void Instantiate();

protected:
    void Sample() override;
    std::string MakeText() const override;

private:
    AverageNumber m_Total{10}, m_Reserved{10}, m_Pieces{10}, m_Video{10};
};

} // namespace library
