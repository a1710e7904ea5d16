#include "engine/basics/console.h"
#include "engine/interface/button.h"
#include "engine/objects/world.h"
#include "engine/play/frame.h"
#include "library/futures/async_helper_behaviour.h"
#include "library/futures/async_n_at_a_time_queue.h"
#include "library/futures/clicks.h"
#include "library/futures/clock_test.h"
#include "library/futures/in_async_seq.h"
#include "library/futures/listening_at_once.h"
#include "library/futures/play_to_end.h"
#include "library/futures/tasks.h"
#include "library/futures/timing.h"
#include "library/tweens/tween_manager.h"
#include "library/tweens/tweener.h"

#include <gtest/gtest.h>

#ifdef __SANITIZE_ADDRESS__ // its header isn't installed with the compiler
extern "C" int __sanitizer_install_malloc_and_free_hooks(void (*onMalloc)(const volatile void*, size_t),
                                                         void (*onFree)(const volatile void*));
#endif

namespace library {

namespace {

using namespace std::chrono_literals;

class FutureBridges : public ClockTest {
protected:
    template <class A>
    static std::string Show(const Future<A>& future) {
        return future.isCompleted() ? ToText(*future.value()) : "-";
    }
    template <class A>
    static std::string Show(const Task<A>& task) {
        return task.Done() ? ToText(task.Result()) : "-";
    }
};

Task<int> Fail() {
    co_await AfterTimeUpdate();
    throw Exception("burnt");
}

} // namespace

// ---- time

TEST_F(FutureBridges, DelayAndTimeOut) {
    const TimeContext& game = TimeContextU::playMode;
    int made = 0;
    auto make = [&] { return ++made; };
    Future<int> value = Future<>::Delay(250ms, 5, game), created = Future<>::Delay(250ms, make, game);
    FutureImpl<int> inTime, late;
    Future<int> known = Future<>::Successful(1);
    auto left = [&] { return "late" + ToText(++made); };
    auto a = Future<>::Timeout(AsFuture(inTime), 250ms, left, game);
    auto b = Future<>::Timeout(AsFuture(late), 250ms, left, game);
    auto c = Future<>::Timeout(known, 0ms, left, TimeContextU::realTime);
    auto d = Future<>::Timeout(Future<int>(), 250ms, game);
    EXPECT_EQ(Show(a) + Show(b) + Show(c), "--Right(1)");
    Frames(1);
    inTime.Complete(2);
    EXPECT_EQ(Show(a) + Show(value) + Show(created), "Right(2)--");
    Frames(1);
    late.Complete(3);
    EXPECT_EQ(Show(value) + Show(created) + Show(b), "51Left(late2)");
    EXPECT_EQ(d.value()->unsafeGetLeft(), 250ms);
}

static Routine Count(Promise<int> promise) {
    co_yield NextFrame;
    promise.Complete(1);
}

TEST_F(FutureBridges, FollowRoutines) {
    ICoroutine run = ASync::WithDelay(0.25f, [] {}), stopped = ASync::WithDelay(0.25f, [] {});
    Future<bool> finished = Future<>::FromCoroutine(run), ended = ToFuture(stopped);
    Future<Unit> delay = ASync::WithDelayFuture(0.25f, nullptr, TimeScale::Engine);
    Future<int> counted = ASync::StartCoroutine<int>(Count);
    SceneObject& host = World::Create("host");
    Future<Unit> lost = ASync::WithDelayFuture(0.25f, &ASync::CoroutineHelper(host), TimeScale::Engine);
    stopped.Dispose();
    World::DestroyNow(&host);
    Frames(1);
    EXPECT_EQ(Show(finished) + Show(ended) + Show(delay) + Show(counted), "---1");
    Frames(1);
    EXPECT_EQ(Show(finished) + Show(ended) + Show(delay) + Show(lost), "TrueFalseUnit-");
    EXPECT_EQ(Show(ToFuture2(run)), "True");
}

// ---- tasks and streams

TEST_F(FutureBridges, ConvertToTasks) {
    FutureImpl<int> source;
    Task<int> inside = ToTask(AsFuture(source)), next = ToAsyncTask(AsFuture(source));
    Task<Option<int>> inTime = ToAsyncTask(AsFuture(source), 0.25f);
    Task<Option<int>> late = ToAsyncTask(Future<int>(), 0.25f), never = ToAsyncTask(Future<int>(), 0);
    EXPECT_EQ(Show(ToAsyncTask(Future<>::Successful(1))), "1");
    Frames(1);
    source.Complete(1);
    EXPECT_EQ(Show(inside) + Show(next), "1-");
    Frames(1);
    EXPECT_EQ(Show(next) + Show(inTime) + Show(late), "1Some(1)-");
    Frames(1);
    EXPECT_EQ(Show(late) + Show(never), "None-");
}

TEST_F(FutureBridges, ConvertFromTasksAndStreams) {
    ConsoleRecord console;
    TaskSource<int> source;
    TaskSource<> plain;
    Future<int> future = ToFuture(source.GetTask()), failed = ToFuture(Fail());
    Future<Unit> unit = ToFuture(plain.GetTask());
    source.Succeed(1);
    plain.Succeed();
    EXPECT_EQ(Show(future) + Show(ToFuture(source.GetTask())) + Show(unit), "11Unit");
    Frames(1);
    EXPECT_EQ(Show(failed), "-");
    EXPECT_EQ(console.Count("burnt", Severity::Exception), 1);

    Subject2<int> events;
    Future<int> first = ToFuture(events);
    events.Push(1);
    events.Push(2);
    EXPECT_EQ(Show(first) + Show(ToFuture(RxRef<int>(3))), "13");
}

TEST_F(FutureBridges, ConvertToReactiveValues) {
    struct Case {
        const char* name;
        std::function<IRxVal<int>(const Future<int>&)> make;
        const char* log; // the values received: immediately, and after completion with 5
    };
    auto twice = [](int a) { return a * 2; };
    auto constant = [](int a) { return RxVal<>::A(a + 1); };
    auto orZero = [](const Option<int>& a) { return a.GetOrElse(0); };
    const Case cases[] = {
        {"optional", [=](auto& f) { return Map(Extensions::ToRxVal(f), orZero); }, "05"},
        {"initial", [](auto& f) { return Extensions::ToRxVal(f, 1); }, "15"},
        {"equal", [](auto& f) { return Extensions::ToRxVal(f, 5); }, "5"},
        {"optional at once", [=](auto& f) { return Map(FutureExts::ToRxVal(f), orZero); }, "05"},
        {"initial at once", [](auto& f) { return FutureExts::ToRxVal(f, 1); }, "15"},
        {"mapped", [=](auto& f) { return ToRxVal(f, 1, twice); }, "110"},
        {"between values", [=](auto& f) { return ToRxVal(f, RxVal<>::A(1), constant); }, "16"},
        {"of a value", [=](auto& f) { return ToRxVal(Map(f, constant), 1); }, "16"},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.name);
        DisposableTracker tracker;
        FutureImpl<int> source;
        IRxVal<int> observed = one.make(AsFuture(source)), unobserved = one.make(AsFuture(source));
        std::string log;
        Subscribe(observed, tracker, [&](int value) { log += ToText(value); });
        EXPECT_EQ(unobserved.value(), one.log[0] - '0');
        source.Complete(5);
        EXPECT_EQ(log, one.log);
        EXPECT_EQ(unobserved.value(), observed.value());
        EXPECT_EQ(one.make(Future<>::Successful(5)).value(), observed.value());
        tracker.Dispose();
    }
}

TEST_F(FutureBridges, AValueInAFutureIsFollowed) {
    FutureImpl<IRxVal<int>> source;
    IRxVal<int> value = ToRxVal(AsFuture(source), 0);
    RxRef<int> inner(1);
    DisposableTracker tracker;
    std::string log;
    auto note = [&](int a) { log += ToText(a); };
    Subscribe(value, tracker, note);
    tracker.Dispose();
    source.Complete(inner);
    EXPECT_EQ(inner.subscriberCount(), 0);
    EXPECT_EQ(value.value(), 1);
    inner.value(2);
    EXPECT_EQ(value.value(), 2);
    Subscribe(value, tracker, note);
    inner.value(3);
    EXPECT_EQ(log, "023");
    tracker.Dispose();
    EXPECT_EQ(inner.subscriberCount(), 0);
}

TEST_F(FutureBridges, ConvertToStreams) {
    DisposableTracker tracker;
    FutureImpl<int> source;
    std::string log;
    auto note = [&](int a) { log += ToText(a); };
    Subscribe(Extensions::ToRxObservable(AsFuture(source)), tracker, note);
    Disposable plain = FutureExts::ToRxObservable(AsFuture(source)).Subscribe(note);
    source.Complete(1);
    Subscribe(Extensions::ToRxObservable(AsFuture(source)), tracker, note);
    EXPECT_EQ(log, "11");
    tracker.Dispose();
}

TEST_F(FutureBridges, FollowAwaitables) {
    DisposableTracker tracker;
    AsyncReactiveProperty<int> source(1);
    IRxVal<int> value = ToRxVal(source);
    source.SetValue(2);
    EXPECT_EQ(value.value(), 2);
    std::string log;
    Subscribe(value, tracker, [&](int a) { log += ToText(a); });
    source.SetValue(3);
    source.SetValue(3);
    EXPECT_EQ(log, "23");

    Subscribe(ToRxObservable(source.WithoutCurrent(), tracker), tracker, [&](int a) { log += "e" + ToText(a); });
    source.SetValue(3);
    EXPECT_EQ(log, "23e3");
    tracker.Dispose();
    source.SetValue(4);
    EXPECT_EQ(log, "23e3");
    EXPECT_EQ(value.value(), 4);
}

TEST_F(FutureBridges, ReportClicksAndTheEndOfTweens) {
    DisposableTracker tracker, other;
    auto& button = World::Create("button").Add<Button>();
    int clicks = 0, others = 0;
    button.m_Clicked += [&] { others++; };
    Subscribe(ToRxObservable(button, tracker), other, [&](Unit) { clicks++; });
    button.Click();
    tracker.Dispose();
    button.Click();
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(others, 2);
    ToRxObservable(button, tracker);
    World::DestroyNow(&button);
    tracker.Dispose();
    other.Dispose();
}

TEST_F(FutureBridges, PlayATweenToItsEnd) {
    auto play = [](float seconds) {
        auto element = Tweener<>::tweenFloat(0, 1, Eases::linear, seconds, [](float) {});
        auto looping = TweenManager::Loop::single;
        auto manager =
            TweenManagerExts::managed(element, TweenManagerLifetime::unbounded, looping, TweenTime::OnUpdate, 0);
        return PlayToEnd(*manager, true);
    };
    Future<Unit> none = play(0), some = play(0.25f);
    EXPECT_EQ(Show(none) + Show(some), "--");
    Frames(1);
    EXPECT_EQ(Show(none) + Show(some), "Unit-");
    Frames(2);
    EXPECT_EQ(Show(some), "Unit");
}

// ---- waiting

#ifdef __SANITIZE_ADDRESS__
static int g_Allocations = 0;

TEST_F(FutureBridges, AllocateNothingWhileTheyWait) {
    static int hooked = __sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t) { g_Allocations++; },
                                                                  [](const volatile void*) {});
    ASSERT_GT(hooked, 0);
    auto during = [](int frames) {
        Frames(5); // lets the lists reach their capacity
        g_Allocations = 0;
        Frames(frames);
        return g_Allocations;
    };
    int usual = during(20);
    DisposableTracker tracker;
    FutureImpl<int> source;
    for (TimeScale scale : {TimeScale::Engine, TimeScale::FixedTime, TimeScale::Realtime, TimeScale::UnscaledTime})
        ASync::WithDelay(
            100, [] {}, nullptr, scale);
    ASync::AfterXFrames(100, [] {});
    ASync::WithDelayTracked(
        100, [] {}, tracker);
    ASync::EveryFrame([] { return true; });
    ASync::EveryXSeconds(0.25f, [] { return true; });
    ToAsyncTask(AsFuture(source), 100).Forget();
    Map(AsFuture(source), [](int a) { return a; });
    EXPECT_EQ(during(20), usual);
    tracker.Dispose();
}
#endif

// ---- one after another

TEST_F(FutureBridges, ProcessItemsSequentially) {
    std::string log;
    FutureImpl<int> second;
    auto act = [&](int item) {
        log += ToText(item);
        return item == 2 ? AsFuture(second) : Future<>::Successful(item * 10);
    };
    IRxVal<Option<int>> latest = ASync::InAsyncSeq(std::vector{1, 2, 3}, act);
    EXPECT_EQ(log + ToText(latest.value()), "12Some(10)");
    second.Complete(0);
    EXPECT_EQ(log + ToText(latest.value()), "123Some(30)");
    EXPECT_TRUE(ASync::InAsyncSeq(std::vector<int>(), act).value().isNone());
    auto same = [](int item) { return Future<>::Successful(item); };
    EXPECT_EQ(ASync::InAsyncSeq(std::vector<int>(100000, 1), same).value(), Some::a(1));
}

// Requests are letters: "+a" enqueues one, "=a" completes its task. Capitals complete immediately, "!" throws on start.
// The log shows the tasks that start, and in brackets the results that their requesters receive.
TEST(ASyncNAtATimeQueue, LimitsTheNumberOfRunningTasks) {
    struct Case {
        const char* name;
        uint16_t maxTasks;
        const char *script, *log;
        uint32_t running, queued;
    };
    const Case cases[] = {
        {"one at a time", 1, "+a +b +c =a =b", "ab(a)c(b)", 1, 0},
        {"two at a time", 2, "+a +b +c +d =b", "abc(b)", 2, 1},
        {"known at once", 1, "+A +B", "A(A)B(B)", 0, 0},
        {"known at once, queued", 1, "+a +B +C +D =a", "aBCD(D)(C)(B)(a)", 0, 0},
        {"none at a time", 0, "+a +b", "", 0, 2},
        {"a task that throws frees its slot", 1, "+! +a", "!xa", 1, 0},
        {"a queued task throws", 1, "+a +! +b =a", "a!bx", 1, 0},
        {"disposed", 1, "+a +b * =a", "a(a)", 1, 1},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.name);
        std::string log;
        std::map<char, Promise<char>> tasks;
        auto execute = [&](char name, Promise<char> promise) {
            log += name;
            if (name == '!') throw Exception("asked for");
            if (isupper(name)) return promise.Complete(name);
            tasks[name] = promise;
        };
        auto queue = ASyncNAtATimeQueue<>::A(execute, one.maxTasks);
        std::istringstream words(one.script);
        for (std::string word; words >> word;) try {
                if (word == "*")
                    queue.Dispose();
                else if (word[0] == '=')
                    tasks[word[1]].Complete(word[1]);
                else
                    Subscribe(queue.Enqueue(word[1]), [&](char name) { log += std::string("(") + name + ")"; });
            } catch (const Exception&) {
                log += "x";
            }
        EXPECT_EQ(log, one.log);
        EXPECT_EQ(queue.running(), one.running);
        EXPECT_EQ(queue.queued(), one.queued);
    }
}

TEST(ASyncNAtATimeQueue, MayBeDestroyedByARequestersCallback) {
    for (uint32_t maxTasks : {1, 2}) {
        FutureImpl<int> shared;
        int received = 0;
        using Queue = ASyncNAtATimeQueue<int, int>;
        auto queue = std::make_unique<Queue>(
            maxTasks, [&](int task) { return task == 0 ? AsFuture(shared) : Future<>::Successful(task); });
        for (int task : {0, 0, 1, 2}) {
            Subscribe(queue->Enqueue(task), [&](int) {
                queue.reset();
                received++;
            });
        }
        shared.Complete(0);
        EXPECT_GT(received, 0);
        EXPECT_FALSE(queue);
    }
}

// Each failure is reported once: the last is thrown to the caller that triggered it, the others are logged.
TEST(ASyncNAtATimeQueue, ContinuesAfterQueuedTasksFailToStart) {
    ConsoleRecord console;
    ASyncNAtATimeQueue<int, int> queue(1, [&queue](int task) {
        if (task == 0) throw Exception("asked for");
        if (task == 2) queue.Enqueue(0), queue.Enqueue(0);
        return Future<>::Successful(task);
    });
    EXPECT_THROW(queue.Enqueue(2), Exception);
    EXPECT_EQ(console.Errors(), 1);
    EXPECT_EQ(queue.running(), 0u);
    EXPECT_EQ(queue.Enqueue(1).value(), Some::a(1));
}

} // namespace library
