#include "library/core/counters/memory_counter.h"

#include "engine/drawing/gpu.h"
#include "engine/objects/world.h"

#include <malloc.h>

namespace library {

void MemoryCounter::Instantiate() {
    if (World::FindFirst<MemoryCounter>(true)) return;
    World::KeepAcrossScenes(World::Create("MemoryCounter").Add<MemoryCounter>().Host());
}

void MemoryCounter::Sample() {
    auto mebibytes = [](size_t bytes) { return static_cast<float>(bytes) / (1 << 20); };
    auto heap = mallinfo2(); // large blocks (`hblkhd`) are mapped individually
    m_Total.Add(mebibytes(heap.uordblks + heap.hblkhd));
    m_Reserved.Add(mebibytes(heap.arena + heap.hblkhd));
    m_Pieces.Add(mebibytes(heap.uordblks));
    m_Video.Add(mebibytes(GpuTexture::BytesInUse()));
}

std::string MemoryCounter::MakeText() const {
    auto text = [](const AverageNumber& number) { return std::to_string(std::lrint(number.average())) + "MB"; };
    return "t:" + text(m_Total) + " r:" + text(m_Reserved) + " m:" + text(m_Pieces) + " v:" + text(m_Video);
}

} // namespace library
