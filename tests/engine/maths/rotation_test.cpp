/*
 * Checks that a looking rotation turns the z axis onto the direction, keeps the x axis level and
 * never points the y axis downwards, even when the direction is straight up and parallel to the
 * given up axis.
 */
#include "engine/maths/matrix.h"

#include <gtest/gtest.h>

namespace engine {

TEST(Rotation, LooksAlongADirectionWithItsUpAxisUpwards) {
    for (Vector3 forward : {Vector3{0, 0, 1}, {1, 0, 0}, {0, 0, -1}, {-3, 0.5f, -2}, {0.1f, -4, 1}, {0, 1, 0}}) {
        Quaternion turn = Quaternion::Looking(forward, {0, 1, 0});
        EXPECT_LT((turn * Vector3{0, 0, 1} - forward.Normalized()).SquaredLength(), 1e-10f);
        EXPECT_GE((turn * Vector3{0, 1, 0}).y, -1e-6f);
        EXPECT_NEAR((turn * Vector3{1, 0, 0}).y, 0, 1e-6f);
    }
}

} // namespace engine
