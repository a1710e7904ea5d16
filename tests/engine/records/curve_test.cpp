#include "engine/records/curve.h"

#include "engine/records/gradient.h"

#include <gtest/gtest.h>

#include <limits>

namespace engine {

TEST(Curve_, IsSmoothBetweenItsKeysAndConstantOutside) {
    Curve ease{{1, 1, 0, 0}, {0, 0, 0, 0}}; // keys may come in any order
    EXPECT_FLOAT_EQ(ease.Evaluate(-1), 0);
    EXPECT_FLOAT_EQ(ease.Evaluate(0.25f), 0.15625f);
    EXPECT_FLOAT_EQ(ease.Evaluate(0.5f), 0.5f);
    EXPECT_FLOAT_EQ(ease.Evaluate(7), 1);
    EXPECT_FLOAT_EQ(Curve().Evaluate(1), 0);

    // Starts at full speed and comes to rest.
    Curve settling{{0, 0, 0, 1}, {1, 1, 0, 0}};
    EXPECT_FLOAT_EQ(settling.Evaluate(0.5f), 0.625f);

    Curve line = Curve::Line(2, 10, 4, 20);
    EXPECT_FLOAT_EQ(line.Evaluate(2.5f), 12.5f);
}

TEST(Curve_, AnInfiniteSlopeHoldsTheEarlierValue) {
    float endless = std::numeric_limits<float>::infinity();
    Curve steps{{0, 3, 0, endless}, {1, 5, endless, 0}};
    EXPECT_FLOAT_EQ(steps.Evaluate(0.99f), 3);
    EXPECT_FLOAT_EQ(steps.Evaluate(1), 5);
}

TEST(Gradient_, BlendsColourAndAlphaSeparately) {
    Gradient gradient({{{1, 0, 0}, 0}, {{0, 0, 1}, 1}}, {{0, 0.5f}, {1, 1}});
    EXPECT_EQ(gradient.Evaluate(0.5f), Color(0.5f, 0, 0.5f, 0));
    EXPECT_EQ(gradient.Evaluate(0.75f), Color(0.25f, 0, 0.75f, 0.5f));
    EXPECT_EQ(gradient.Evaluate(2), Color(0, 0, 1, 1));
    EXPECT_EQ(Gradient().Evaluate(0.3f), Color());
}

// This is how only part of a line is shown: the range between the first two keys has the second one's alpha.
TEST(Gradient_, FixedModeUsesTheNextKeysColour) {
    Gradient stretch({{{0, 1, 0}, 0}}, {{0, 0.2f}, {1, 0.5f}, {0, 1}}, GradientMode::Fixed);
    std::string seen;
    for (float time : {0.1f, 0.2f, 0.3f, 0.5f, 0.6f, 1.0f}) seen += stretch.Evaluate(time).a == 1 ? '#' : '.';
    EXPECT_EQ(seen, "..##..");
    stretch.SetKeys({{}}, {{1, 0.5f}, {0, -3}});
    EXPECT_EQ(stretch.AlphaKeys()[0].time, 0);
}

} // namespace engine
