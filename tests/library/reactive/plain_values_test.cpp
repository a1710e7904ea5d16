#include "library/reactive/plain_values.h"
#include "library/reactive/rx_ref.h"

#include <gtest/gtest.h>

namespace library {

static_assert(IRef<RxRef<int>, int> && IRef<reactive::Ref<int>, int> && IRef<RefWithCallback<int>, int>);
static_assert(IVal<IRxVal<int>, int> && IVal<Val<int>, int> && !IRef<IRxVal<int>, int>);

TEST(RefWithCallback, CallsBackWithItsFirstValueAndEachChange) {
    std::string log;
    auto note = [&log](int old, int now) { log += std::to_string(old) + ">" + std::to_string(now) + " "; };
    RefWithCallback<int> zero(0, note), five(5, note);
    EXPECT_EQ(log, "0>0 0>5 5>5 ");
    five.value(5);
    five.value(6);
    EXPECT_EQ(log, "0>0 0>5 5>5 5>6 ");
}

TEST(RxRef, NeverChangesIfItsComparerAlwaysReturnsTrue) {
    RxRef<int> frozen(1, [](int, int) { return true; });
    frozen.value(2);
    EXPECT_EQ(frozen.ToString(), "RxRef(0 subs, version=RxVersion(0), value=1)");
}

} // namespace library
