#include "library/core/pools.h"

#include "engine/basics/errors.h"
#include "library/core/enum_utils.h"
#include "library/core/lazy_initializer.h"

#include <gtest/gtest.h>

namespace library {

TEST(Pools, ReuseMemoryAndLendEmptyContainers) {
    const int* memory = nullptr;
    {
        auto stack = StackPool<int>::Get();
        stack->assign(100, 1);
        memory = stack->data();
    }
    auto again = StackPool<int>::Get(), other = StackPool<int>::Get();
    EXPECT_TRUE(again->empty());
    EXPECT_EQ(again->data(), memory);
    EXPECT_NE(other->data(), memory);
    {
        auto text = StringBuilderPool::Get();
        *text += "left over";
    }
    EXPECT_EQ(*StringBuilderPool::Get(), "");
}

TEST(LazyInitializer, InitializesOnceAndRetriesAfterAnException) {
    int calls = 0;
    LazyInitializer<int> lazy([&] { return ++calls == 1 ? throw Exception("first") : calls; });
    EXPECT_FALSE(lazy.isInitialized());
    EXPECT_THROW(lazy.value(), Exception);
    EXPECT_EQ(lazy.value(), 2);
    EXPECT_EQ(lazy.value(), 2);
    auto copy = lazy.DeepCopy();
    EXPECT_FALSE(copy.isInitialized());
    EXPECT_EQ(copy.value(), 3);
}

enum class Sign { Plus = 1, Minus = -1, None = 0, Positive = 1 };
ENUM_NAMES(Sign, Plus, Minus, None, Positive)

TEST(EnumUtils, ListsAValueForEachNameNegativeOnesLast) {
    std::vector<Sign> expected = {Sign::None, Sign::Plus, Sign::Positive, Sign::Minus};
    EXPECT_EQ(EnumUtils<Sign>::values(), expected);
}

} // namespace library
