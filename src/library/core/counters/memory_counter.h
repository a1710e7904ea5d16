#pragma once

#include "library/core/average_number.h"
#include "library/core/counters/counter.h"

namespace library {

// Shows memory in MiB, averaged over the last ten frames. t: in use; r: reserved; m: in use in small blocks; v: GPU
// textures.
class MemoryCounter final : public Counter {
public:
    MemoryCounter()
        : Counter({10, 100}) {}
    // Creates the counter, unless it exists already.
    static void Instantiate();

protected:
    void Sample() override;
    std::string MakeText() const override;

private:
    AverageNumber m_Total{10}, m_Reserved{10}, m_Pieces{10}, m_Video{10};
};

} // namespace library
