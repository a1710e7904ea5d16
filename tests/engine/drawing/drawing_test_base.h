#pragma once

#include "engine/drawing/camera.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/world.h"

#include <gtest/gtest.h>

namespace engine {

SceneObject& Put(const char* name, Vector3 at, SceneObject* parent = nullptr);
SpriteRenderer& PutSprite(Sprite& sprite, Vector3 at, float turn = 0);
// Returns a 72 x 72 px (one unit) coral square with a mustard upper right corner and a 4 px transparent margin.
Sprite& Tile();

// A camera that shows 4 units of the world's height, and a small screen if asked for.
class DrawingTest : public testing::Test {
protected:
    static constexpr int Width = 160, Height = 120;

    void SetUp() override;
    void TearDown() override;
    static void OpenScreen();

    // Runs a frame and compares the screen with tests/engine/drawing/pictures/<name>.png. A failure leaves the actual
    // and the difference image in the working folder. With KEEP_PICTURES set in the environment, the actual image
    // becomes the expected one: look at it before you commit it.
    static void ExpectPicture(const std::string& name);

    Camera* m_Camera = nullptr;
};

} // namespace engine
