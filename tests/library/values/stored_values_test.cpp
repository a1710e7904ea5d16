#include "engine/data/document.h"
#include "library/core/serialized_values.h"
#include "library/values/ior.h"
#include "library/values/percentage.h"

#include <gtest/gtest.h>

namespace library {

TEST(StoredValues, KeepTheirFieldNamesAndRoundTrip) {
    using Any = SerializedOneOf<int, std::string, float>;
    auto check = [](const auto& value, const std::string& document) {
        EXPECT_EQ(ToDocument(value), document);
        EXPECT_EQ(ToDocument(FromDocument<std::decay_t<decltype(value)>>(document)), document);
    };
    check(SerializedOption<int>(3), R"({"_isSome":true,"_value":3})");
    check(SerializedOptionString(Option<std::string>()), R"({"_isSome":false,"_value":""})");
    check(SerializedEither<int, std::string>(5), R"({"_isRight":false,"_right":"","_left":5})");
    check(Any(std::string("x")), R"({"_case":1,"_a":0,"_b":"x","_c":0})");
    check(Ior<int, std::string>(1, "x"), R"({"__left":1,"__right":"x","__case":2})");
    check(Percentage(0.35f), R"({"_value":0.35})");
}

TEST(SerializedOption, IsAnOption) {
    SerializedOption<int> three = 3, none;
    Option<int> option = three;
    EXPECT_EQ(option, Some::a(3));
    EXPECT_EQ(none.value(), None::_);
    EXPECT_NE(three, none);
    EXPECT_EQ(ToText(three), "SerializedOption<int>(3)");
    EXPECT_EQ(ToText(SerializedOptionString()), "SerializedOption<String>(None)");
}

TEST(SerializedOneOf, SwitchingCaseClearsTheOldValue) {
    SerializedEither<int, float> either(5);
    EXPECT_EQ(either.BlacklistedValidationFields(), std::vector<std::string>{"_right"});
    either.ChangeVariant();
    EXPECT_EQ(either.value(), (Either<int, float>(0.0f)));

    using Any = SerializedOneOf<int, std::string, float>;
    Any one = Any(std::string("x"));
    EXPECT_EQ(one.BlacklistedValidationFields(), (std::vector<std::string>{"_a", "_c"}));
    one.ChangeVariant();
    EXPECT_TRUE(one.isC());
    one.ChangeVariant();
    EXPECT_EQ(one.value(), (OneOf<int, std::string, float>(0)));

    Any damaged = FromDocument<Any>(R"({"_case":7,"_a":1,"_b":"x"})");
    EXPECT_THROW(damaged.value(), ImpossibleCaseError);
    EXPECT_THROW(damaged.ChangeVariant(), ImpossibleCaseError);
    EXPECT_FALSE(damaged.InvalidateValueIfNeeded());
    EXPECT_EQ(ToDocument(damaged), R"({"_case":7,"_a":0,"_b":"","_c":0})");
}

TEST(Ior, HoldsOneOrBoth) {
    using Both = Ior<int, std::string>;
    Option<int> one = Some::a(1), noNumber;
    Option<std::string> x = Some::a("x"), noText;
    EXPECT_EQ(ToText(Ior<>::A(one, x)), "Some(Both(1, x))");
    EXPECT_EQ(ToText(Ior<>::A(one, noText)), "Some(Left(1))");
    EXPECT_EQ(ToText(Ior<>::A(noNumber, noText)), "None");
    EXPECT_EQ(ToText(Ior<>::A(noNumber, "x")), "Right(x)");
    EXPECT_EQ(ToText(Ior<>::A(1, x)), "Both(1, x)");
    Both both(1, "x"), right = Both::Right("x");
    EXPECT_EQ(right.case_(), Ior<>::Case::Right);
    EXPECT_EQ(both.OnlyLeft(), None::_);
    EXPECT_EQ(both.Left(), one);
    EXPECT_EQ(right.Left(), None::_);
    EXPECT_EQ(both.FoldLeft([](int a) { return ToText(a); }, std::identity()), "1");
    EXPECT_EQ(both.MapLeft([](int a) { return a + 0.5f; }).unsafeLeft(), 1.5f);
    EXPECT_EQ(right.MapLeft([](int) -> int { throw Exception("called"); }), right);
    Both damaged(1, "x", Ior<>::Case(7));
    EXPECT_EQ(damaged.OnlyLeft(), None::_);
    EXPECT_THROW(damaged.Left(), ImpossibleCaseError);
    EXPECT_THROW(ToText(damaged), ImpossibleCaseError);
}

} // namespace library
