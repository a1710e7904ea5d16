/*
 * Sets up content and data for a test and clears the world, tasks and resources after it; fixtures
 * that override SetUp() or TearDown() have to call these too.
 */
#pragma once

#include "engine/data/files.h"
#include "engine/data/resources.h"
#include "engine/objects/world.h"
#include "engine/play/frame.h"
#include "engine/tasks/task.h"
#include "folders.h"
#include "frames.h"
#include "layers.h"

#include <gtest/gtest.h>

namespace services {

// Uses the game's own content, and a data folder that starts empty.
class ContentTest : public testing::Test {
protected:
    void SetUp() override {
        auto folder = std::filesystem::path(testing::TempDir()) / "content_test";
        // Files of an earlier test would otherwise pass for cached ones.
        std::filesystem::remove_all(folder);
        SetDataFolder(folder);
        Resources::Open({ContentFolder()});
    }
    void TearDown() override {
        World::Clear();
        ClearTasks();
        Resources::Close();
    }

    static SceneObject& Copy(const char* name) { return World::Copy(*Resources::LoadTemplate(name)); }
};

} // namespace services
