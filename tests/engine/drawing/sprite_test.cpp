/*
 * Checks the corners and texture coordinates that a sprite derives from its part of a texture.
 */
#include "engine/drawing/sprite.h"

#include "engine/drawing/image_texture.h"

#include <gtest/gtest.h>

namespace engine {

TEST(Sprite, ItsShapeLiesAroundThePivotAndInItsPartOfTheTexture) {
    ImageTexture texture(Image(40, 20));
    // 20 by 10 pixels at 10 per unit make 2 by 1 units, and u starts at 20 / 40 = 0.5.
    Sprite::Shape shape = Sprite(texture, {20, 10, 20, 10}, {0.5f, 0}, 10).GetShape();
    EXPECT_EQ(shape.vertices, (std::vector<Vector2>{{-1, 0}, {1, 0}, {-1, 1}, {1, 1}}));
    EXPECT_EQ(shape.uvs, (std::vector<Vector2>{{0.5f, 0.5f}, {1, 0.5f}, {0.5f, 1}, {1, 1}}));
    EXPECT_EQ(shape.triangles.size(), 6u);
}

} // namespace engine
