#include "library/values/option.h"

#include "library/values/either.h"

#include <gtest/gtest.h>

#include <limits>

namespace library {

static_assert(std::is_trivially_copyable_v<Option<int>> && sizeof(Option<int>) == 8);

namespace {
struct Thing : Object {
    int m_Size = 3;
    std::string Description() const override { return "thing"; }
};
} // namespace

TEST(Option, IsEmptyForNullValues) {
    auto thing = std::make_unique<Thing>();
    Ref<Thing> reference = thing.get();
    EXPECT_TRUE(Option<>::A(reference));
    EXPECT_TRUE(Option<>::A(thing.get()));
    EXPECT_TRUE(Option<>::A(0));
    EXPECT_TRUE(Option<>::A(false));
    EXPECT_TRUE(Option<>::A(""));
    EXPECT_TRUE(Option<>::A(std::string_view()));
    EXPECT_FALSE(Option<>::A(std::shared_ptr<int>()));
    EXPECT_FALSE(Option<>::A(static_cast<Thing*>(nullptr)));
    thing.reset();
    EXPECT_FALSE(Option<>::A(reference));
    EXPECT_TRUE(Some::a(reference));
}

TEST(Option, HoldsAValueOrNothing) {
    Option<int> none = None::_, three = Some::a(3);
    EXPECT_EQ(none, Option<int>());
    EXPECT_EQ(none, Option<int>::None());
    EXPECT_NE(none, Option<>::Some(0));
    EXPECT_EQ(*none, 0);
    EXPECT_EQ(none | three, three);
    EXPECT_EQ(three | Some::a(4), three);
    int value = 7;
    EXPECT_FALSE(none.ValueOut(value));
    EXPECT_EQ(value, 0);
    EXPECT_TRUE(three.ValueOut(value));
    EXPECT_EQ(value, 3);
    EXPECT_NE(Some::a(Option<int>()), Option<Option<int>>());
    float nan = std::numeric_limits<float>::quiet_NaN();
    EXPECT_EQ(Some::a(nan), Some::a(nan));
    EXPECT_EQ(Some::a(nan).GetHashCode(), Some::a(-nan).GetHashCode());
}

TEST(Option, ArrowForwardsThroughAReference) {
    Thing thing;
    Option<Ref<Thing>> found = Option<>::A(&thing);
    EXPECT_EQ(found->m_Size, 3);
    EXPECT_EQ(found.Map(&Thing::m_Size), Some::a(3));
    EXPECT_THROW(Option<Ref<Thing>>()->m_Size, NullReferenceError);
}

TEST(Option, CallsOnlyTheFunctionOfItsCase) {
    auto never = [](auto&&...) -> std::string { throw Exception("called"); };
    Option<int> none, three = Some::a(3);
    EXPECT_EQ(three.Fold(never, [](int a) { return ToText(a); }), "3");
    EXPECT_EQ(none.Fold("none", never), "none");
    EXPECT_EQ(three.GetOrInvoke([]() -> int { throw Exception("called"); }), 3);
    EXPECT_EQ(none.Map(never), Option<std::string>());
    EXPECT_EQ(three.Map("x", [](int a, auto& data) { return data + ToText(a); }), Some::a("x3"));
    EXPECT_EQ(three.FlatMap([](int) { return Option<float>(); }), Option<float>());
    EXPECT_FALSE(three.Filter([](int a) { return a > 3; }));
    EXPECT_EQ(three.Zip(none, never), Option<std::string>());
    EXPECT_EQ(three.ToLeft(never), (Either<int, std::string>(3)));
    EXPECT_EQ(none.ToRight([] { return "missing"; }), (Either<std::string, int>("missing")));
    EXPECT_EQ(none.AsEnumerable().size() + three.AsEnumerable().size(), 1u);
    try {
        none.GetOrThrow("no number");
        FAIL();
    } catch (const Exception& error) {
        EXPECT_STREQ(error.what(), "no number");
    }
}

TEST(Option, FoldsTwoByWhichArePresent) {
    Option<int> none, one = Some::a(1);
    Option<std::string> x = Some::a("x"), nothing;
    auto fold = [](const auto& a, const auto& b) {
        return a.Fold2(
            b, [] { return "none"; }, [](int a, auto& b) { return ToText(a) + b; }, [](int) { return "a"; },
            [](auto&) { return "b"; });
    };
    EXPECT_EQ(fold(one, x), "1x");
    EXPECT_EQ(fold(one, nothing), "a");
    EXPECT_EQ(fold(none, x), "b");
    EXPECT_EQ(fold(none, nothing), "none");
}

} // namespace library
