#pragma once

#include "engine/basics/time.h"
#include "engine/objects/world.h"
#include "engine/play/frame.h"
#include "engine/tasks/task.h"
#include "layers.h"

#include <gtest/gtest.h>

namespace library {

// Starts all clocks at 0, with real time following the frames.
class ClockTest : public testing::Test {
protected:
    static constexpr double FrameLength = 0.125; // seconds; sums of it are exact

    void SetUp() override {
        Time::FollowFrames();
        Time::Reset();
    }
    void TearDown() override {
        World::Clear();
        ClearTasks();
        Time::Reset();
    }
    static void Frames(int count) {
        for (int i = 0; i < count; i++) RunFrame(FrameLength);
    }
};

} // namespace library
