#include "library/core/counters/fps_counter.h"

#include "engine/basics/time.h"
#include "engine/objects/world.h"

namespace library {

void FpsCounter::Instantiate() {
    if (World::FindFirst<FpsCounter>(true)) return;
    World::KeepAcrossScenes(World::Create("FpsCounter").Add<FpsCounter>().Host());
}

void FpsCounter::Sample() {
    if (Time::UnscaledDelta() > 0) m_Frames.Add(1 / Time::UnscaledDelta());
}

std::string FpsCounter::MakeText() const {
    return m_Frames.reachedCount() ? std::to_string(std::lrint(m_Frames.average())) : "";
}

} // namespace library
