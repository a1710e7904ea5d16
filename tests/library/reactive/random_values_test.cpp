#include "library/reactive/value_operators.h"
#include "library/reactive/zip.h"

#include <gtest/gtest.h>

#include <random>

namespace library {

// Values derived from each other at random, and subscribers that write, subscribe and unsubscribe in their callbacks.
// Once all events are delivered, every value must equal the result computed from its sources.
class RandomValues {
public:
    explicit RandomValues(unsigned seed)
        : m_Chance(seed) {
        for (auto& source : m_Sources) m_Values.push_back({source, [source] { return source.value(); }});
        for (int i = 0; i < 5; i++) Derive(Any(m_Values), Any(m_Values), Any(m_Values));
    }
    ~RandomValues() { m_Tracker.Dispose(); }

    void Act() {
        if (m_Depth > 3 || m_ActsLeft-- <= 0) return;
        m_Depth++;
        switch (Below(6)) {
        case 0:
        case 1: Any(m_Sources).value(Below(4)); break;
        case 2:
        case 3: Listen(Any(m_Values).value); break;
        case 4:
            if (!m_Listeners.empty()) Any(m_Listeners).subscription.Unsubscribe();
            break;
        case 5:
            if (Below(4) == 0) m_Tracker.Dispose();
            break;
        }
        m_Depth--;
    }
    void BeQuiet() { m_ActsLeft = 12; }
    bool AllAgree() const {
        return std::ranges::all_of(m_Values, [](const Known& one) { return one.value.value() == one.expected(); }) &&
               std::ranges::all_of(m_Listeners, [](const Listener& one) {
                   return !one.subscription.isSubscribed() || *one.heard == one.value.value();
               });
    }

private:
    struct Known {
        IRxVal<int> value;
        std::function<int()> expected;
    };
    struct Listener {
        IRxVal<int> value;
        std::shared_ptr<int> heard;
        ISubscription subscription;
    };

    void Listen(const IRxVal<int>& value) {
        auto heard = std::make_shared<int>(value.value());
        auto hear = [this, heard](int now) {
            *heard = now;
            if (Below(3) == 0) Act();
        };
        ISubscription subscription =
            Below(3) == 0 ? value.SubscribeWithoutEmit(m_Tracker, hear) : Subscribe(value, m_Tracker, hear);
        m_Listeners.push_back({value, heard, subscription});
    }

    void Derive(const Known& a, const Known& b, const Known& c) {
        auto difference = [](int a, int b) { return a - 2 * b; };
        auto choose = [b, c](int a) { return a % 2 ? b.value : c.value; };
        auto read = [=](const std::vector<IRxVal<int>>& all) { return difference(all[0].value(), all[1].value()); };
        auto expected = [=] { return difference(a.expected(), b.expected()); };
        switch (Below(4)) {
        case 0: Add(Map(a.value, std::negate()), [a] { return -a.expected(); }); break;
        case 1: Add(Zip(a.value, b.value, difference), expected); break;
        case 2: Add(FlatMap(a.value, choose), [=] { return a.expected() % 2 ? b.expected() : c.expected(); }); break;
        case 3: Add(Traverse(std::vector{a.value, b.value}, read), expected); break;
        }
    }
    void Add(IRxVal<int> value, std::function<int()> expected) { m_Values.push_back({value, expected}); }

    int Below(size_t count) { return static_cast<int>(m_Chance() % count); }
    template <class A>
    A Any(const std::vector<A>& items) {
        return items[static_cast<size_t>(Below(items.size()))];
    }

    std::mt19937 m_Chance;
    std::vector<RxRef<int>> m_Sources{RxRef<int>(0), RxRef<int>(1), RxRef<int>(2)};
    std::vector<Known> m_Values;
    std::vector<Listener> m_Listeners;
    DisposableTracker m_Tracker;
    int m_Depth = 0, m_ActsLeft = 0;
};

TEST(RandomValues, AgreeWithTheirSources) {
    for (unsigned seed = 0; seed < 200; seed++) {
        RandomValues values(seed);
        for (int i = 0; i < 60; i++) {
            values.BeQuiet();
            values.Act();
            ASSERT_TRUE(values.AllAgree()) << "seed " << seed << ", step " << i;
        }
    }
}

// Cases that the random test rarely hits: a source is written while it delivers an event, so that events are queued.

TEST(DerivedValue, IsRecomputedWhenItsSubscriberLeftBeforeTheLastEvent) {
    DisposableTracker tracker;
    RxRef<int> source(0);
    auto derived = Map(source, [](int a) { return a * 10; });
    std::string log;
    auto leaveAt20 = [&log](int value, const ISubscription& own) {
        log += ToText(value) + " ";
        if (value == 20) own.Unsubscribe();
    };
    source.SubscribeWithoutEmit(tracker, [&](int a) {
        if (a != 1) return;
        source.value(2);
        source.value(3);
        Subscribe(derived, tracker, leaveAt20);
    });
    source.value(1);
    EXPECT_EQ(log, "30 20 ");
    EXPECT_EQ(derived.value(), 30);
    tracker.Dispose();
}

TEST(DerivedValue, ARecomputedValueIsNotOverwrittenByQueuedEvents) {
    DisposableTracker tracker;
    RxRef<int> a(0), b(0);
    auto both = Zip(a, b, [](int a, int b) { return a * 10 + b; });
    Subscribe(both, tracker, [&](int value, const ISubscription& own) {
        if (value != 10) return;
        b.value(1); // 11 is queued
        a.value(2);
        own.Unsubscribe();
        EXPECT_EQ(both.value(), 21);
    });
    a.value(1);
    EXPECT_EQ(both.value(), 21);
}

TEST(DerivedValue, NotifiesNewSubscribersOfAChangeThatWasAlreadyRead) {
    DisposableTracker tracker;
    RxRef<int> source(0);
    auto derived = Map(source, [](int a) { return a * 10; });
    std::string log;
    Subscribe(derived, tracker, [&](int value, const ISubscription& own) {
        if (value != 10) return;
        source.value(2);
        Subscribe(derived, tracker, [&log](int value) { log += ToText(value) + " "; });
        own.Unsubscribe();
        derived.value();
    });
    source.value(1);
    EXPECT_EQ(log, "10 20 ");
    tracker.Dispose();
}

} // namespace library
