/*
 * Exercises AsyncReactiveProperty and AsyncTrigger through subscribers and awaiting tasks that
 * write what they receive into strings. SetValue calls them before it returns, so the strings can
 * be compared without running a frame. The later tests cover subscribers that interfere with the
 * notification they are in.
 */
#include "engine/tasks/async_reactive_property.h"

#include <gtest/gtest.h>

namespace engine {

static Task<> Note(AsyncReactiveProperty<std::string> weather, std::string& received) {
    // An await takes the next value that is set, not the current one. The second await begins
    // during the first "rain" and gets the second.
    received += "first " + co_await weather + " ";
    received += "then " + co_await weather + " ";
}

TEST(AsyncReactiveProperty, NotifiesSubscribersNowAndLaterAndResumesAwaiters) {
    AsyncReactiveProperty<std::string> weather("sun");
    std::string received, later, awaited;
    Action<> end = weather.Subscribe([&](const std::string& value) { received += value + " "; });
    weather.WithoutCurrent().Subscribe([&](const std::string& value) { later += value + " "; });
    Task<> noted = Note(weather, awaited);

    weather.SetValue("rain");
    end();
    // Setting an equal value notifies again, as the two "rain" in later show.
    weather.SetValue("rain");
    weather.SetValue("snow");
    EXPECT_EQ(weather.Value(), "snow");
    EXPECT_EQ(received, "sun rain ");
    EXPECT_EQ(later, "rain rain snow ");
    EXPECT_EQ(awaited, "first rain then rain ");
    EXPECT_TRUE(noted.Done());
}

TEST(AsyncReactiveProperty, ASubscriberMayUnsubscribeAnotherDestroyThePropertyAndThrow) {
    auto weather = std::make_unique<AsyncReactiveProperty<int>>(0);
    std::string received;
    Action<> endSecond;
    // In one call it unsubscribes the next subscriber, destroys the property and throws, and the
    // third must still get the value.
    weather->WithoutCurrent().Subscribe([&](int) {
        endSecond();
        weather.reset();
        throw InvalidOperationError("storm");
    });
    endSecond = weather->WithoutCurrent().Subscribe([&](int) { received += "second "; });
    weather->WithoutCurrent().Subscribe([&](int value) { received += "third " + std::to_string(value); });
    weather->SetValue(3);
    EXPECT_EQ(received, "third 3");
    // Ending a subscription is allowed after the property is gone.
    endSecond();
}

TEST(AsyncReactiveProperty, ASubscriberMayChangeTheValue) {
    AsyncReactiveProperty<int> floor(0);
    std::string received;
    floor.Subscribe([&](int value) {
        if (value == 1) floor.SetValue(2);
    });
    floor.Subscribe([&](int value) { received += std::to_string(value); });
    // The first subscriber sets 2 while 1 is being delivered. The second gets 2 from the inner
    // call, and the outdated 1 no longer reaches it.
    floor.SetValue(1);
    EXPECT_EQ(received, "02");
}

TEST(AsyncReactiveProperty, ASubscriberThatThrowsAtOnceIsNotSubscribed) {
    AsyncReactiveProperty<int> floor(0);
    int calls = 0;
    auto fail = [&](int) { calls++, throw InvalidOperationError("no such floor"); };
    // Subscribe calls with the current value at once, and the exception reaches the caller; the
    // count stays 1 when the value changes.
    EXPECT_THROW(floor.Subscribe(fail), InvalidOperationError);
    floor.SetValue(1);
    EXPECT_EQ(calls, 1);
}

TEST(AsyncReactiveProperty, ReleasesItsAwaitersWhenDestroyed) {
    std::string received;
    auto kept = std::make_shared<int>(1);
    {
        AsyncTrigger<int> bell;
        bell.Next().OnEnd([kept, &received] { received += "rung"; });
        // One owner is the local, the other the waiting listener. Destroying the trigger must free
        // the listener without calling it.
        EXPECT_EQ(kept.use_count(), 2);
    }
    EXPECT_EQ(kept.use_count(), 1);
    EXPECT_EQ(received, "");
}

} // namespace engine
