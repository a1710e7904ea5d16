#include "engine/basics/time.h"
#include "engine/objects/world.h"
#include "engine/play/frame.h"
#include "library/core/counters/fps_counter.h"
#include "library/core/counters/memory_counter.h"

#include <gtest/gtest.h>

namespace library {

TEST(Counters, ShowTheMeanOfTenFramesOnceASecond) {
    FpsCounter::Instantiate();
    FpsCounter::Instantiate();
    MemoryCounter::Instantiate();
    EXPECT_EQ(World::TargetScene().Roots().size(), 2u);
    auto& counter = *World::FindFirst<FpsCounter>();
    for (int i = 0; i < 10; i++) RunFrame(0.02);
    EXPECT_EQ(counter.Text(), "");
    for (int i = 0; i < 45; i++) RunFrame(0.02);
    EXPECT_EQ(counter.Text(), "50");
    RunFrame(0); // a frame that took no time doesn't count
    for (int i = 0; i < 50; i++) RunFrame(0.02);
    EXPECT_EQ(counter.Text(), "50");
    EXPECT_EQ(World::FindFirst<MemoryCounter>()->Text().substr(0, 2), "t:");
    World::Clear();
}

} // namespace library
