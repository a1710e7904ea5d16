#include "engine/objects/world.h"
#include "engine/play/frame.h"
#include "engine/window/gyroscope.h"
#include "library/core/components/gyro_parallaxed.h"

#include <gtest/gtest.h>

namespace library {

TEST(Gyro, TheOffsetFollowsTheRotationAndDriftsBack) {
    Gyroscope::SetRotationRate({0, 1, 0});
    SceneObject& island = World::Create("island");
    island.SetLocalPosition({5, 6, 7});
    island.Add<GyroParallaxed>();
    for (int i = 0; i < 500; i++) RunFrame(1 / 60.0);
    EXPECT_NEAR(GyroOffset::instance().offset.x, 0.99f, 1e-4f);
    EXPECT_NEAR(island.LocalPosition().x, 5 + 99, 0.1f);
    Gyroscope::SetRotationRate({});
    for (int i = 0; i < 1000; i++) RunFrame(1 / 60.0);
    EXPECT_NEAR(GyroOffset::instance().offset.x, 0, 1e-3f);
    Gyroscope::SetRotationRate({1, 0, 0});
    RunFrame(1 / 60.0);
    EXPECT_LT(GyroOffset::instance().offset.y, 0);
    GyroOffset::instance().SetEnabled(false);
    RunFrame(1 / 60.0);
    EXPECT_EQ(island.LocalPosition(), Vector3(5, 6, 7));
    World::Clear();
}

} // namespace library
