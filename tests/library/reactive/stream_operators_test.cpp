#include "library/reactive/changes.h"
#include "library/reactive/option_values.h"
#include "library/reactive/subject2.h"
#include "library/reactive/to_rx_val.h"
#include "library/reactive/zip.h"

#include <gtest/gtest.h>

namespace library {

namespace {

using Texts = IRxObservable2<std::string>;

template <class A>
Texts AsTexts(const IRxObservable2<A>& stream) {
    return ObservableOps::Map(stream, [](const A& a) { return ToText(a); });
}
template <class A, class B>
Texts AsTexts(const IRxObservable2<std::pair<A, B>>& stream) {
    return ObservableOps::Map(stream, [](const auto& pair) { return ToText(pair.first) + ">" + ToText(pair.second); });
}

// Every case receives the numbers 1, 1, 2, 2, 3, with a tick after every second one.
struct Case {
    const char* name;
    std::function<Texts(const Subject2<int>& numbers, const Subject2<Unit>& ticks)> derive;
    std::vector<std::string> events;
};

const bool Odd[] = {false, true, false, true};

const Case Cases[] = {
    {"Map", [](auto& n, auto&) { return AsTexts(Map(n, [](int a) { return a * 2; })); }, {"2", "2", "4", "4", "6"}},
    {"Filter", [](auto& n, auto&) { return AsTexts(Filter(n, [](int a) { return Odd[a]; })); }, {"1", "1", "3"}},
    {"FilterFalse",
     [](auto& n, auto&) { return AsTexts(FilterFalse(Map(n, [](int a) { return Odd[a]; }))); },
     {"Unit", "Unit"}},
    {"Collect",
     [](auto& n, auto&) {
         return AsTexts(Collect(n, [](int a) { return Some::a(a * 3).Filter([](int b) { return b > 3; }); }));
     },
     {"6", "6", "9"}},
    {"FlatMap to items",
     [](auto& n, auto&) { return AsTexts(FlatMap(n, [](int a) { return std::vector(a - 1, a); })); },
     {"2", "2", "3", "3"}},
    {"FlatMap to streams, the latest counts",
     [](auto& n, auto& ticks) {
         return AsTexts(FlatMap(n, [ticks](int a) { return Map(ticks, [a](Unit) { return a; }); }));
     },
     {"1", "2"}},
    {"Join",
     [](auto& n, auto& ticks) { return AsTexts(JoinDiscard(Skip(n, 3), ticks)); },
     {"Unit", "Unit", "Unit", "Unit"}},
    {"Join with itself", [](auto& n, auto&) { return AsTexts(Join(Skip(n, 4), n)); }, {"1", "1", "2", "2", "3", "3"}},
    {"JoinAll of nothing", [](auto&, auto&) { return JoinAll(std::vector<Texts>()); }, {}},
    {"ZipWithIndex", [](auto& n, auto&) { return AsTexts(ZipWithIndex(n)); }, {"1>0", "1>1", "2>2", "2>3", "3>4"}},
    {"Changes", [](auto& n, auto&) { return AsTexts(Changes(n)); }, {"1>2", "2>3"}},
    {"ChangesOpt", [](auto& n, auto&) { return AsTexts(ChangesOpt(n)); }, {"None>1", "Some(1)>2", "Some(2)>3"}},
    {"ChangedValues", [](auto& n, auto&) { return AsTexts(ChangedValues(n)); }, {"1", "2", "3"}},
    {"ChangedValues with a custom comparer",
     [](auto& n, auto&) { return AsTexts(ChangedValues(n, [](int a, int b) { return Odd[a] == Odd[b]; })); },
     {"1", "2", "3"}},
    {"OncePerTick", [](auto& n, auto& ticks) { return AsTexts(OncePerTick(n, ticks)); }, {"1", "2"}},
    {"ZipObservable",
     [](auto& n, auto& ticks) { return AsTexts(ZipObservable(n, ticks, [](int a, Unit) { return a; })); },
     {"1", "2", "2", "2", "3"}},
};

} // namespace

// Runs each case twice, since an operator's state is reset when its last subscriber leaves.
TEST(StreamOperators, EmitTheExpectedEventsFor11223) {
    for (const Case& one : Cases) {
        SCOPED_TRACE(one.name);
        Subject2<int> numbers;
        Subject2<Unit> ticks;
        Texts derived = one.derive(numbers, ticks);
        for (int round = 0; round < 2; round++) {
            std::vector<std::string> events;
            DisposableTracker tracker;
            Subscribe(derived, tracker, [&events](const std::string& event) { events.push_back(event); });
            int pushed = 0;
            for (int number : {1, 1, 2, 2, 3}) {
                numbers.Push(number);
                if (++pushed % 2 == 0) ticks.Push({});
            }
            tracker.Dispose();
            EXPECT_EQ(events, one.events);
            EXPECT_EQ(numbers.subscriberCount() + ticks.subscriberCount(), 0);
        }
    }
}

} // namespace library
