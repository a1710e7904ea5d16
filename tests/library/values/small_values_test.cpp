#include "engine/basics/errors.h"
#include "library/core/time_span.h"
#include "library/values/disposable.h"
#include "library/values/equality.h"
#include "library/values/memo.h"
#include "library/values/percentage.h"
#include "library/values/text.h"

#include <gtest/gtest.h>

#include <limits>

namespace library {

TEST(Memo, CallsOnceForEachKey) {
    int calls = 0;
    auto length = Memo<>::Create([&](const std::string& text) { return calls++, text.size(); });
    EXPECT_EQ(length["abc"] + length["abc"], 6u);
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(*length.cache().Find("abc"), 3u);
    length.Clear();
    length["abc"];
    EXPECT_EQ(calls, 2);
}

TEST(Memo, StoresItsOwnCopiesOfStrings) {
    auto end = Memo<>::Create([](std::string_view text) { return text.substr(text.size() - 30); });
    std::string text(40, 'a');
    for (int i = 0; i < 2; i++) EXPECT_EQ(end[std::string(text)], std::string(30, 'a'));
    EXPECT_EQ(end.cache().Size(), 1u);
}

TEST(Disposable, RunsItsActionOnce) {
    int runs = 0;
    auto fail = [&] {
        runs++;
        throw Exception("failed");
    };
    ActionDisposable once(fail, false), often(fail, true);
    DisposableAction untilDone(fail);
    struct Case {
        IDisposable& disposable;
        int runsOfTwo;
    };
    for (auto [disposable, expected] : {Case{once, 1}, Case{often, 2}, Case{untilDone, 2}}) {
        runs = 0;
        EXPECT_THROW(disposable.Dispose(), Exception);
        try {
            disposable.Dispose();
        } catch (const Exception&) {
        }
        EXPECT_EQ(runs, expected);
    }
    DisposableAction action([&] { runs = 10; });
    action.Dispose();
    runs = 0;
    action.Dispose();
    EXPECT_EQ(runs, 0);
}

TEST(Percentage, IsAFraction) {
    constexpr float nan = std::numeric_limits<float>::quiet_NaN();
    Percentage quarter(0.25f);
    EXPECT_EQ(ToText(quarter), "25%");
    quarter.SetValue100(50);
    EXPECT_EQ(quarter.value(), 0.5f);
    EXPECT_EQ((Percentage(0.75f) + Percentage(0.5f)).value(), 1.25f);
    EXPECT_EQ(Percentage(nan), Percentage(-nan));
    EXPECT_EQ(HashOf(Percentage(nan)), HashOf(Percentage(-nan)));
    EXPECT_EQ(HashOf(Percentage(-0.0f)), 6749);
    for (int i = 0; i < 100; i++) {
        EXPECT_FALSE(Percentage(0).checkRandomChance());
        EXPECT_FALSE(Percentage(nan).checkRandomChance());
        EXPECT_TRUE(Percentage(1.01f).checkRandomChance());
    }
}

TEST(TimeSpan, RoundsToMilliseconds) {
    using namespace std::chrono_literals;
    std::pair<float, TimeSpan> cases[] = {{2.5f, 2500ms}, {0.0004f, 0ms}, {0.0625f, 63ms}, {-0.0625f, -63ms}};
    for (auto& [seconds, expected] : cases) EXPECT_EQ(ToTimeSpanSeconds(seconds), expected);
    EXPECT_THROW(ToTimeSpanSeconds(std::numeric_limits<float>::quiet_NaN()), ArgumentError);
    EXPECT_THROW(ToTimeSpanSeconds(1e20f), OutOfRangeError);
}

} // namespace library
