#include "library/values/disposable.h"
#include "library/values/memo.h"

#include "engine/basics/errors.h"

#include <gtest/gtest.h>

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

} // namespace library
