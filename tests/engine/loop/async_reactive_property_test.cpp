/*
 * Checks who hears of a new value and when: subscribers, with or without the current value, and
 * coroutines that await the next one. It also covers a property that is destroyed during its own
 * notification or while somebody still waits.
 */
#include "engine/loop/async_reactive_property.h"

#include <gtest/gtest.h>

namespace engine {

// Each await waits for the next set value and never takes the current one, so "sun" doesn't
// appear.
static Task<> Note(AsyncReactiveProperty<std::string> weather, std::string& told) {
    told += "first " + co_await weather + " ";
    told += "then " + co_await weather + " ";
}

TEST(AsyncReactiveProperty, NotifiesSubscribersNowAndLaterAndResumesAwaiters) {
    AsyncReactiveProperty<std::string> weather("sun");
    std::string told, later, awaited;
    Action<> end = weather.Subscribe([&](const std::string& value) { told += value + " "; });
    weather.WithoutCurrent().Subscribe([&](const std::string& value) { later += value + " "; });
    Task<> noted = Note(weather, awaited);

    weather.SetValue("rain");
    end();
    // Setting an equal value notifies as well, which is what ends the second await.
    weather.SetValue("rain");
    weather.SetValue("snow");
    EXPECT_EQ(weather.Value(), "snow");
    EXPECT_EQ(told, "sun rain ");
    EXPECT_EQ(later, "rain rain snow ");
    EXPECT_EQ(awaited, "first rain then rain ");
    EXPECT_TRUE(noted.Done());
}

TEST(AsyncReactiveProperty, ASubscriberMayUnsubscribeAnotherDestroyThePropertyAndThrow) {
    auto weather = std::make_unique<AsyncReactiveProperty<int>>(0);
    std::string told;
    Action<> endSecond;
    // The first subscriber removes the second and destroys the property while it is notifying. The
    // third must still get its value, and the exception must not reach SetValue's caller.
    weather->WithoutCurrent().Subscribe([&](int) {
        endSecond();
        weather.reset();
        throw InvalidOperationError("storm");
    });
    endSecond = weather->WithoutCurrent().Subscribe([&](int) { told += "second "; });
    weather->WithoutCurrent().Subscribe([&](int value) { told += "third " + std::to_string(value); });
    weather->SetValue(3);
    EXPECT_EQ(told, "third 3");
    // Ends the subscription a second time, when its property no longer exists.
    endSecond();
}

TEST(AsyncReactiveProperty, ReleasesItsAwaitersWhenDestroyed) {
    std::string told;
    auto kept = std::make_shared<int>(1);
    {
        AsyncTrigger<int> bell;
        bell.Next().OnEnd([kept, &told] { told += "rung"; });
        EXPECT_EQ(kept.use_count(), 2);
    }
    // The callback and what it captured are released without being called.
    EXPECT_EQ(kept.use_count(), 1);
    EXPECT_EQ(told, "");
}

} // namespace engine
