#include "engine/basics/errors.h"
#include "library/reactive/subscription.h"

#include <gtest/gtest.h>

namespace library {

TEST(Subscription, RunsItsActionOnce) {
    int runs = 0;
    ISubscription handle;
    handle = Subscription([&] {
        runs++;
        EXPECT_TRUE(handle.isSubscribed());
        EXPECT_FALSE(handle.Unsubscribe());
    });
    EXPECT_TRUE(handle.Unsubscribe());
    EXPECT_FALSE(handle.Unsubscribe());
    EXPECT_FALSE(handle.isSubscribed());
    EXPECT_EQ(runs, 1);
}

TEST(Subscription, StaysSubscribedWhenItsActionThrows) {
    int runs = 0;
    Subscription handle([&runs] {
        if (runs++ == 0) throw Exception("not yet");
    });
    EXPECT_THROW(handle.Unsubscribe(), Exception);
    EXPECT_TRUE(handle.isSubscribed());
    EXPECT_TRUE(handle.Unsubscribe());
}

TEST(Subscription, EmptyHasNothingToEnd) {
    EXPECT_EQ(JoinSubscriptions({}), Subscription::Empty);
    EXPECT_EQ(ISubscription(), Subscription::Empty);
    EXPECT_FALSE(Subscription::Empty.isSubscribed());
    EXPECT_FALSE(Subscription::Empty.Unsubscribe());
    EXPECT_FALSE(Subscription(nullptr).isSubscribed());
}

TEST(Subscription, AndThenRunsItsActionEvenIfAlreadyUnsubscribed) {
    std::string log;
    Subscription first([&log] { log += "first "; });
    auto both = AndThen(first, [&log] { log += "then "; });
    auto late = AndThen(first, [&log] { log += "late "; });
    EXPECT_TRUE(both.Unsubscribe());
    EXPECT_FALSE(both.Unsubscribe());
    EXPECT_FALSE(late.isSubscribed());
    EXPECT_FALSE(late.Unsubscribe());
    EXPECT_EQ(log, "first then late ");
}

TEST(Subscription, JoinedSubscriptionsEndTogether) {
    std::string log;
    auto noting = [&log](const char* name) { return Subscription([&log, name] { log += name; }); };
    ISubscription a = noting("a"), b = noting("b"), c = noting("c");
    a.Unsubscribe();
    auto all = Join(a, b, c);
    EXPECT_TRUE(all.isSubscribed());
    EXPECT_TRUE(all.Unsubscribe());
    EXPECT_FALSE(all.Unsubscribe());
    EXPECT_EQ(log, "abc");
    EXPECT_TRUE(Join(noting("d"), noting("e")).Unsubscribe());
    EXPECT_TRUE(JoinEnum(noting("f"), {}).Unsubscribe());
    EXPECT_EQ(log, "abcdef");
}

} // namespace library
