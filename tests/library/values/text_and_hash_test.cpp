#include "library/values/either.h"
#include "library/values/key_value.h"
#include "library/values/one_of.h"
#include "library/values/unit.h"

#include <gtest/gtest.h>

#include <limits>

namespace library {

enum class Side { Left = -1, Middle, Right };
ENUM_NAMES(Side, Left, Middle, Right)

TEST(Text, FormsOfValues) {
    std::pair<std::string, std::string> cases[] = {
        {ToText("abc"), "abc"},
        {ToText(true), "True"},
        {ToText('x'), "x"},
        {ToText(uint8_t(200)), "200"},
        {ToText(0.1f), "0.1"},
        {ToText(-2.0f), "-2"},
        {ToText(100000.0f), "100000"},
        {ToText(0.0001), "0.0001"},
        {ToText(0.1 + 0.2), "0.30000000000000004"},
        {ToText(2.5e-7f), "2.5e-07"},
        {ToText(1e20), "1e+20"},
        {ToText(std::numeric_limits<double>::quiet_NaN()), "NaN"},
        {ToText(-std::numeric_limits<float>::infinity()), "-Infinity"},
        {ToText(Side::Left), "Left"},
        {ToText(Side(7)), "7"},
        {ToText(Ref<Object>()), ""},
        {ToText(std::shared_ptr<int>()), ""},
        {ToText(std::make_shared<int>(3)), "3"},
        {ToText(Some::a(Side::Right)), "Some(Right)"},
        {ToText(Some::a(Ref<Object>())), "Some()"},
        {ToText(Option<int>()), "None"},
        {ToText(KV::A("a", 1)), "[a, 1]"},
        {ToText(Vector3(1, 2.5f, 0)), "(1, 2.5, 0)"},
    };
    for (auto& [text, expected] : cases) EXPECT_EQ(text, expected);
}

TEST(Hash, FixedValues) {
    using Absent = Ref<Object>;
    struct Other : Object {};
    struct Third : Object {};
    using Any = OneOf<Absent, Ref<Other>, Ref<Third>>;
    float nan = std::numeric_limits<float>::quiet_NaN();
    std::pair<int32_t, int32_t> cases[] = {
        {HashOf(-5), -5},
        {HashOf(true), 1},
        {HashOf(Side::Left), -1},
        {HashOf(0.0f), 0},
        {HashOf(-0.0f), 0},
        {HashOf(1.0f), 0x3F800000},
        {HashOf(-nan), 0x7F800000},
        {HashOf(Absent()), 0},
        {HashOf(Either<Absent, Absent>::Left(nullptr)), 157609},
        {HashOf(Either<Absent, Absent>::Right(nullptr)), 0},
        {HashOf(Any(Absent())), 1383351969},
        {HashOf(Any(Ref<Other>())), 1383351968},
        {HashOf(Any(Ref<Third>())), 1383351971},
        {HashOf(Unit::_), HashOf(Unit())},
    };
    for (auto& [hash, expected] : cases) EXPECT_EQ(hash, expected);
    EXPECT_EQ(std::hash<Option<int>>()(Some::a(3)), std::hash<Option<int>>()(Option<int>::Some(3)));
}

} // namespace library
