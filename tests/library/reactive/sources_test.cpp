#include "engine/basics/time.h"
#include "engine/play/frame.h"
#include "library/reactive/changes.h"
#include "library/reactive/list_synchronizer.h"
#include "library/reactive/option_values.h"
#include "library/reactive/reactive_dict.h"

#include <gtest/gtest.h>

namespace library {

TEST(Observable, RegistersOneListenerWithAnExternalEvent) {
    std::string log;
    Event<int> turned;
    std::vector<Action<int>> listeners;
    auto turns = Observable<>::FromEvent<int>(
        [&](const Action<int>& listener) {
            turned += listener;
            listeners.push_back(listener);
        },
        [&](const Action<int>& listener) { turned -= listener; });
    for (int round = 0; round < 2; round++) {
        DisposableTracker tracker;
        for (const char* name : {"a", "b"})
            Subscribe(turns, tracker, [&log, name](int by) { log += name + ToText(by); });
        turned(3);
        tracker.Dispose();
        EXPECT_FALSE(turned);
    }
    EXPECT_EQ(log, "a3b3a3b3");
    ASSERT_EQ(listeners.size(), 2u);
    EXPECT_EQ(listeners[0], listeners[1]);
}

TEST(Observable, TakesEventsWithoutArguments) {
    int clicks = 0;
    Event<> clicked;
    auto stream = Observable<>::FromEventUnit([&](const Action<>& listener) { clicked += listener; },
                                              [&](const Action<>& listener) { clicked -= listener; });
    DisposableTracker tracker;
    Subscribe(stream, tracker, [&clicks](Unit) { clicks++; });
    clicked();
    tracker.Dispose();
    EXPECT_FALSE(clicked);
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(Observable<>::Empty<int>(), Observable<>::Empty<int>());
    EXPECT_EQ(Subscribe(Observable<>::Empty<int>(), tracker, [](int) {}), Subscription::Empty);
    EXPECT_EQ(tracker.trackedCount(), 0);
}

// An immediate "5" is the value emitted while the change is delayed.
TEST(DelayWithPredicate, HoldsAChangeBackForAWhile) {
    std::string log;
    DisposableTracker tracker;
    RxRef<int> value(5);
    auto waitingShowsOld = [](const Option<int>& old, int now) { return old.GetOrElse(now); };
    auto delayed = DelayWithPredicate(
        value, 2, [](const Option<int>&, int) { return true; }, waitingShowsOld);
    Subscribe(delayed, tracker, [&log](int shown) { log += ToText(shown) + " "; });
    auto pass = [](double seconds) {
        for (double passed = 0; passed < seconds; passed += 0.25) RunFrame(0.25);
    };
    pass(3);
    EXPECT_EQ(log, "5 ");
    value.value(7);
    pass(1);
    value.value(8);
    pass(1.5);
    EXPECT_EQ(log, "5 5 7 ");
    Time::SetScale(0);
    pass(5);
    EXPECT_EQ(log, "5 5 7 ");
    Time::SetScale(1);
    pass(1);
    EXPECT_EQ(log, "5 5 7 8 ");
    tracker.Dispose();
    Time::Reset();
}

namespace {

class Dolls : public ListSynchronizer<int, std::string> {
public:
    RxRef<IReadOnlyList<int>> m_Items{nullptr};
    std::string m_Log;
    int m_Failing = 0;

private:
    void Note(const char* what, int item) {
        m_Log += what + ToText(item) + " ";
        if (item == m_Failing) throw Exception("asked for");
    }
    IRxVal<IReadOnlyList<int>> itemsRx() override { return m_Items; }
    Option<std::string> InitializeItemInstance(const int& item) override {
        Note("+", item);
        return Some::a("doll " + ToText(item));
    }
    Option<std::string> UpdateItemInstance(const int& item, const std::string& doll) override {
        Note("=", item);
        return item == 9 ? None::_ : Some::a(doll + "'");
    }
    void DisposeOfItemInstance(const int& item, const std::string&) override { Note("-", item); }
};

std::string Texts(const IReadOnlyList<Dolls::Pair>& pairs) {
    std::string text;
    for (const auto& pair : *pairs) text += pair.value + ";";
    return text;
}

} // namespace

TEST(ListSynchronizer, KeepsInstancesInSync) {
    Dolls dolls;
    DisposableTracker tracker;
    dolls.m_Items.value(ReadOnly<int>({1, 2, 3}));
    auto synchronised = dolls.Initialize(tracker);
    Subscribe(synchronised, tracker, [](auto&) {});
    EXPECT_EQ(std::exchange(dolls.m_Log, ""), "+1 +2 +3 ");
    dolls.m_Items.value(ReadOnly<int>({3, 4, 1, 9}));
    EXPECT_EQ(std::exchange(dolls.m_Log, ""), "=1 -2 =3 +4 +9 ");
    EXPECT_EQ(Texts(synchronised.value()), "doll 1';doll 3';doll 4;doll 9;");
    dolls.m_Items.value(ReadOnly<int>({9}));
    EXPECT_EQ(std::exchange(dolls.m_Log, ""), "-1 -3 -4 =9 ");
    EXPECT_EQ(Texts(synchronised.value()), "");
    dolls.m_Items.value(ReadOnly<int>({5, 6, 5}));
    EXPECT_EQ(std::exchange(dolls.m_Log, ""), "+5 +6 ");
    tracker.Dispose();
    EXPECT_EQ(dolls.m_Log, "-5 -6 ");
}

TEST(ListSynchronizer, KeepsTrackOfLiveInstancesAfterAnException) {
    Dolls dolls;
    DisposableTracker tracker;
    dolls.m_Items.value(ReadOnly<int>({1, 2, 3}));
    auto synchronised = dolls.Initialize(tracker);
    dolls.m_Failing = 2;
    dolls.m_Items.value(ReadOnly<int>({1, 3}));
    EXPECT_THROW(synchronised.value(), Exception);
    dolls.m_Log.clear();
    tracker.Dispose();
    EXPECT_EQ(dolls.m_Log, "-1 -3 ");
}

TEST(ReactiveDict, EmitsAdditionsAndRemovals) {
    std::string log;
    DisposableTracker tracker;
    ReactiveDict<std::string, int> ages;
    auto note = [&log](const char* what) { return [&log, what](const auto& x) { log += what + ToText(x) + " "; }; };
    Subscribe(ages.Get("Ann"), tracker, note(""));
    Subscribe(ages.onAdded(), tracker, note("+"));
    Subscribe(ages.onRemoved(), tracker, note("-"));
    ages.Set("Ann", 3);
    ages.Set("Ann", 3);
    ages.Set("Ann", 4);
    ages.Remove("Ann");
    ages.Remove("Ann");
    ages.Remove("Bob");
    EXPECT_EQ(log, "None Some(3) +[Ann, 3] -[Ann, 3] Some(4) +[Ann, 4] None -[Ann, 4] ");
    EXPECT_TRUE(ages.ContainsKey("Ann"));
    EXPECT_FALSE(ages.ContainsKey("Bob"));
    EXPECT_TRUE(ages.values().empty());
    EXPECT_EQ(ages.allValues().size(), 1u);
    tracker.Dispose();
}

TEST(ReactiveDict, CanBeFollowed) {
    DisposableTracker tracker;
    ReactiveDict<std::string, int> ages;
    ages.Set("Ann", 3);
    auto snapshot = ages.GetRx();
    auto names = Map(
        ages, tracker, [](const auto& pair) { return std::vector{KV::A(pair.value, pair.key)}; },
        [](const auto& pair) { return std::vector{pair.value}; });
    EXPECT_EQ(names.Get(3).value(), Some::a("Ann"));
    ages.Set("Ann", 4);
    EXPECT_EQ(names.Get(3).value(), None::_);
    EXPECT_EQ(names.Get(4).value(), Some::a("Ann"));
    EXPECT_EQ(*snapshot.value()->Find("Ann"), 4);
    tracker.Dispose();
}

TEST(Subject, NotifiesTheSubscribersAtTheTimeOfThePush) {
    std::string log;
    Subject<int> subject;
    std::vector<Disposable> handles;
    Action<int> noting([&log](int n) { log += ToText(n); });
    handles.push_back(subject.Subscribe([&](int n) {
        handles[0]->Dispose();
        handles.push_back(subject.Subscribe(noting));
        if (n == 1) subject.Push(2);
    }));
    handles.push_back(subject.Subscribe(noting));
    auto doubled = Map(subject, [](int n) { return n * 2; }).Subscribe(noting);
    subject.Push(1);
    EXPECT_EQ(log, "24212"); // 2 to all first, then the rest of 1
    handles[1]->Dispose();
    handles[1]->Dispose();
    doubled->Dispose();
    log.clear();
    subject.Push(3);
    EXPECT_EQ(log, "3");
}

TEST(Subject, PropagatesExceptionsToThePusher) {
    int heard = 0;
    Subject<int> subject;
    subject.Subscribe([](int n) {
        if (n == 1) throw Exception("asked for");
    });
    subject.Subscribe([&heard](int n) { heard = n; });
    EXPECT_THROW(subject.Push(1), Exception);
    EXPECT_EQ(heard, 0);
    subject.Push(2);
    EXPECT_EQ(heard, 2);
}

} // namespace library
