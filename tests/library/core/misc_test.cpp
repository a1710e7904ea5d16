#include "library/core/misc.h"

#include "engine/basics/time.h"
#include "library/core/dates.h"
#include "library/core/floats.h"
#include "library/core/hash_difs.h"
#include "library/core/random.h"
#include "library/core/validation.h"
#include "library/values/impossible_case.h"

#include <gtest/gtest.h>

namespace library {

TEST(Floats, RemapFromOneScaleToAnother) {
    using enum RemapEmptyRangeBehaviour;
    struct Case {
        float value, from1, to1, free, clamped;
        RemapEmptyRangeBehaviour empty = TakeEnd;
    };
    for (Case c : {Case{0.5f, 0, 1, 15, 15},
                   {-1, 0, 1, 0, 10},
                   {4, 2, 0, 0, 10},
                   {5, 2, 2, 20, 20},
                   {5, 2, 2, 10, 10, TakeStart}}) {
        EXPECT_FLOAT_EQ(Remap(c.value, c.from1, c.to1, 10, 20, c.empty), c.free);
        EXPECT_FLOAT_EQ(RemapClamped(c.value, c.from1, c.to1, 10, 20, c.empty), c.clamped);
    }
    try {
        Remap(1, 2, 2, 0, 0.5f, ThrowException);
        FAIL();
    } catch (const ArgumentError& error) {
        EXPECT_STREQ(error.what(),
                     "Can't remap source range [2..2] to target range [0..0.5] because the source range is empty!");
    }
    EXPECT_THROW(Remap(1, 2, 2, 0, 1, static_cast<RemapEmptyRangeBehaviour>(7)), ImpossibleCaseError);
}

TEST(Floats, SmallHelpers) {
    EXPECT_EQ(Sign(0), 1);
    EXPECT_EQ(Sign(-0.1f), -1);
    EXPECT_TRUE(Approx(1, 1.00005f));
    EXPECT_FALSE(Approx(1, 1.0002f));
    EXPECT_EQ(FloatExts::InverseLerpUnclamped(5, 2, 2), 0);
    EXPECT_EQ(FloatExts::InverseLerpUnclamped(6, 2, 4), 2);
}

TEST(Misc, RandomDrawsKeepTheirBoundsAndFollowTheSeed) {
    EXPECT_EQ(Misc::Random(3, 3), 3);
    EXPECT_EQ(Misc::RandomL(1), 0);
    EXPECT_EQ(Misc::Random(INT32_MAX, INT32_MAX), INT32_MAX);
    EXPECT_EQ(Misc::RandomString(-3), "");
    Misc::RandomSeed("seed");
    std::string first = Misc::RandomString(1000);
    EXPECT_EQ(first.size(), 1000u);
    EXPECT_EQ(first.find('0'), first.npos);
    Misc::RandomSeed("seed");
    EXPECT_EQ(Misc::RandomString(1000), first);
    EXPECT_NEAR(Misc::RandomNormal2().Length(), 1, 1e-5f);
    EXPECT_LE(Misc::RandomNormal3(true).Length(), 1.00001f);
}

TEST(Misc, Lists) {
    EXPECT_EQ(Misc::Splice(std::vector{1, 2, 3}, 1), (std::vector{2, 3}));
    EXPECT_EQ(Misc::Splice(std::vector{1, 2, 3}, -1).size(), 3u);
    EXPECT_TRUE(Misc::Splice(std::vector{1, 2, 3}, 5).empty());
}

TEST(Misc, DatesAreNumbers) {
    Time::SetDate(1706702400.9); // noon of 31 January 2024, UTC
    EXPECT_EQ(EpochTime::GetTime(), 1706702400);
    EXPECT_EQ(Misc::GetTimeInt() / 100, 202401);
}

TEST(HashDifs, ReportsEveryChangeAndTheFirstPush) {
    HashDifs difs;
    Color red{1, 0, 0}, blue{0, 0, 1};
    EXPECT_TRUE(difs.Push(red, blue));
    EXPECT_FALSE(difs.Push(red, blue));
    EXPECT_TRUE(difs.Push(blue, red));
    EXPECT_TRUE(HashDifs().Push(0));
}

TEST(Validation, CategoriesForReleaseAreTheFirstEighteen) {
    using enum ErrorCategory;
    EXPECT_EQ(ErrorCategoryFlags::Critical, 16383);
    EXPECT_EQ(ErrorCategoryFlags::TodoForRelease, 245760);
    EXPECT_EQ(ErrorCategoryFlags::Suggestion, 7864320);
    for (int i = 0; i < 23; i++) EXPECT_EQ(NeedsToBeFixedForReleaseBuild(static_cast<ErrorCategory>(i)), i < 18);
    EXPECT_TRUE(ValidationFailedItIsImpossibleToMakeBuild(Critical_Exception));
    EXPECT_THROW(NeedsToBeFixedForReleaseBuild(static_cast<ErrorCategory>(23)), ImpossibleCaseError);
}

} // namespace library
