#pragma once

#include "engine/basics/console.h"
#include "engine/data/files.h"
#include "engine/objects/world.h"
#include "game/test_world.h"

#include <gtest/gtest.h>

namespace game {

class WorldTest : public testing::Test, protected TestWorld {
protected:
    void SetUp() override { Open(); }
    void TearDown() override { Close(); }

    ConsoleRecord console;
};

} // namespace game
