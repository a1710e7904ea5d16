#include "library/values/option_exts.h"

#include "engine/basics/console.h"

#include <gtest/gtest.h>

namespace library {

TEST(OptionExts, CreateAndQueryOptions) {
    bool called = false;
    auto getter = [&] { return called = true, 5; };
    EXPECT_EQ(Opt(false, getter), None::_);
    EXPECT_FALSE(called);
    EXPECT_EQ(Opt(true, getter), Some::a(5));
    EXPECT_TRUE(Opt(true, Ref<Object>()).isSome());

    auto never = [](int) { return ADD_FAILURE(), true; };
    EXPECT_FALSE(Exists(Option<int>(), never));
    EXPECT_TRUE(Exists(Some::a(3), [](int a) { return a > 2; }));
    EXPECT_TRUE(Exists(Some::a(3), 3));
    EXPECT_FALSE(Exists(Some::a(3), 4));

    EXPECT_EQ(Flatten(Some::a(Some::a(1))), Some::a(1));
    EXPECT_EQ(Flatten(Some::a(Option<int>())), None::_);
    EXPECT_EQ(Flatten(Option<Option<int>>()), None::_);
    for (auto [opt, noneOrFalse, noneOrTrue] :
         {std::tuple(Option<bool>(), true, true), {Some::a(true), false, true}, {Some::a(false), true, false}}) {
        EXPECT_EQ(IsNoneOrFalse(opt), noneOrFalse);
        EXPECT_EQ(IsNoneOrTrue(opt), noneOrTrue);
    }
}

TEST(OptionExts, PassValuesThrough) {
    ConsoleRecord console;
    int out = 0;
    EXPECT_EQ(Tap(2, [&](int a) { out = a + 1; }), 2);
    EXPECT_EQ(out, 3);
    EXPECT_EQ(AndThen(2, [](int a) { return a * 2; }), 4);
    EXPECT_EQ(Out(7, out), 7);
    EXPECT_TRUE(OutAndReturnTrue(out + 1, out));
    EXPECT_EQ(out, 8);
    TapLog(5, "size");
    TapLog(Ref<Object>(), "");
    TapLog(5, "", [](int) { return "five"; });
    ASSERT_EQ(console.Errors(), 3);
    EXPECT_EQ(console.Lines()[0].text, "size=5");
    EXPECT_EQ(console.Lines()[1].text, "null");
    EXPECT_EQ(console.Lines()[2].text, "five");
}

} // namespace library
