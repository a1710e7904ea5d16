#include "engine/basics/console.h"
#include "library/reactive/changes.h"
#include "library/reactive/subject2.h"
#include "library/reactive/to_rx_val.h"
#include "library/reactive/value_aggregates.h"
#include "library/reactive/zip.h"

#include <gtest/gtest.h>

namespace library {

namespace {

using Derivation = std::function<IRxObservable2<>(const IRxVal<int>& source)>;

int Same(int a) { return a; }

const std::map<std::string, Derivation> Derivations = {
    {"stream Map", [](auto& source) { return ObservableOps::Map(source, Same); }},
    {"stream FlatMap", [](auto& source) { return ObservableOps::FlatMap(source, [source](int) { return source; }); }},
    {"stream Join", [](auto& source) { return Join(source, ObservableOps::Map(source, Same)); }},
    {"Changes", [](auto& source) { return ChangedValues(source); }},
    {"OncePerTick", [](auto& source) { return OncePerTick(source, source); }},
    {"ToRxVal", [](auto& s) { return ToRxVal(s, RxObservableToIRxValMode::notUpdatedWithoutSubscribers, 0); }},
    {"ZipObservable", [](auto& source) { return ZipObservable(source, source, std::plus<int>()); }},
    {"Map", [](auto& source) { return Map(source, Same); }},
    {"FlatMap", [](auto& source) { return FlatMap(source, [source](int) { return Map(source, Same); }); }},
    {"Zip", [](auto& source) { return Zip(source, Map(source, Same), std::plus<int>()); }},
    {"AnyThat",
     [](auto& source) {
         return AnyThat(std::vector{source, source}, [](int a) { return a % 2 == 0; });
     }},
    {"JoinAll",
     [](auto& source) {
         return JoinAll(std::vector{source, Map(source, Same)});
     }},
    {"ZipWithObservable",
     [](auto& source) {
         auto zipper = [](int a, const Option<int>&, const Option<int>&) { return a; };
         return ZipWithObservable<int>(source, source, RxObservableToIRxValMode::notUpdatedWithoutSubscribers, zipper);
     }},
};

enum class End { NeverBegun, Unsubscribed, Disposed, Dropped };

} // namespace

// A subscriber keeps its stream and all of that stream's sources alive; a source owns nothing. So nothing leaks, even
// if a handle is dropped without unsubscribing.
TEST(Ownership, RunsFromTheSubscriberToTheSource) {
    ConsoleRecord console;
    for (const auto& [name, derive] : Derivations) {
        for (End end : {End::NeverBegun, End::Unsubscribed, End::Disposed, End::Dropped}) {
            SCOPED_TRACE(name + ", end " + std::to_string(static_cast<int>(end)));
            DisposableTracker tracker;
            ISubscription handle;
            int heard = 0;
            RxRef<int> source(1);
            Ref<StreamState> derived;
            {
                auto made = derive(source);
                derived = &made.State();
                if (end != End::NeverBegun) {
                    auto& under =
                        end == End::Disposed ? static_cast<ITracker&>(tracker) : NoOpDisposableTracker::instance;
                    made.State().Subscribe(
                        under, [&heard](const void*) { heard++; }, handle);
                }
            }
            heard = 0;
            source.value(2);
            EXPECT_EQ(heard > 0, end != End::NeverBegun);
            EXPECT_EQ(bool(derived), end != End::NeverBegun);

            if (end == End::Unsubscribed) handle.Unsubscribe();
            tracker.Dispose();
            handle = {};
            EXPECT_FALSE(derived);
            source.value(3); // the source detects that a handle was dropped
            EXPECT_EQ(source.subscriberCount(), 0);
            EXPECT_EQ(source.State().weak_from_this().use_count(), 1);
            EXPECT_EQ(console.Errors() > 0, end == End::Dropped);
            console.Clear();
        }
    }
}

// The source that a mapper returns may immediately end the last subscription.
TEST(Ownership, NoSubscriptionRemainsOnASourceChosenAfterTheLastUnsubscribe) {
    RxRef<int> inner(5);
    auto choose = [inner](int n) -> IRxVal<int> { return n == 5 ? AsVal(inner) : RxVal<>::A(0); };
    const Derivation ways[] = {[choose](auto& source) { return FlatMap(source, choose); },
                               [choose](auto& source) { return ObservableOps::FlatMap(source, choose); }};
    for (const Derivation& way : ways) {
        DisposableTracker tracker;
        RxRef<int> source(1);
        IRxObservable2<int> derived(way(source).State().shared_from_this());
        Subscribe(derived, tracker, [](int event, const ISubscription& own) {
            if (event == 5) own.Unsubscribe();
        });
        EXPECT_EQ(source.subscriberCount(), 1);
        source.value(5);
        EXPECT_EQ(source.subscriberCount() + inner.subscriberCount(), 0);
        EXPECT_EQ(tracker.trackedCount(), 0);
    }
}

TEST(Ownership, AStreamStaysAliveDuringItsOwnEvent) {
    auto stream = std::make_unique<Subject2<int>>();
    ISubscription handle;
    int heard = 0;
    SubscribeLast(*stream, handle, [&, own = std::make_shared<int>(7)](int event) {
        Ref<StreamState> state = &stream->State();
        handle.Unsubscribe();
        stream.reset();
        EXPECT_TRUE(state);
        heard = event + *own;
    });
    stream->Push(1);
    EXPECT_EQ(heard, 8);
    EXPECT_FALSE(stream);
}

TEST(Ownership, AVariableKeepsTheLastSubscription) {
    Subject2<int> stream;
    ISubscription handle;
    Disposable disposable;
    std::string log;
    for (const char* name : {"a", "b"}) {
        auto note = [&log, name](int event) { log += name + ToText(event); };
        SubscribeLast(stream, handle, note);
        SubscribeLast(stream, disposable, note);
    }
    stream.Push(1);
    EXPECT_EQ(log, "b1b1");
    handle.Unsubscribe();
    disposable->Dispose();
    EXPECT_EQ(stream.subscriberCount(), 0);
}

TEST(Ownership, ACallbackThatReceivesItsSubscriptionOwnsIt) {
    ConsoleRecord console;
    Subject2<int> stream;
    int heard = 0;
    subscribeForOneEvent(stream, NoOpDisposableTracker::instance, [&heard](int event) { heard += event; });
    stream.Push(1);
    stream.Push(2);
    EXPECT_EQ(heard, 1);
    EXPECT_EQ(stream.subscriberCount(), 0);
    EXPECT_EQ(console.Errors(), 0);
}

} // namespace library
