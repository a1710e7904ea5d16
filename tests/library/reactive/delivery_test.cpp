#include "engine/basics/console.h"
#include "library/reactive/stream_operators.h"
#include "library/reactive/subject2.h"
#include "library/reactive/value_operators.h"

#include <gtest/gtest.h>

#include "library/reactive/stream_script.h"

namespace library {

namespace {

const ScriptCase Delivery[] = {
    {"no subscribers", {}, "a #", "0"},
    {"in the order of subscribing", {}, "+A +B +C a b", "Aa Ba Ca Ab Bb Cb"},
    {"a new subscriber receives the next event", {{"Aa", "+D #"}}, "+A +B a b", "Aa 2 Ba Ab Bb Db"},
    {"a new subscriber receives queued events", {{"Aa", "+D b"}}, "+A +B a", "Aa Ba Ab Bb Db"},
    {"nothing arrives after unsubscribing", {{"Aa", "-B #"}}, "+A +B +C a b #", "Aa 2 Ca Ab Cb 2"},
    {"subscribed and unsubscribed during one event", {{"Aa", "+D -D #"}}, "+A a b #", "Aa 1 Ab 1"},
    {"a subscriber unsubscribes itself", {{"Aa", "-A"}}, "+A +B a b", "Aa Ba Bb"},
    {"the last subscriber leaves with events queued", {{"Aa", "b -A"}}, "+A a #", "Aa 0"},
    {"first in, first out", {{"Aa", "b c d"}, {"Ab", "e"}}, "+A +B a", "Aa Ba Ab Bb Ac Bc Ad Bd Ae Be"},
    {"a subscriber that throws is removed; its handle stays subscribed",
     {{"Ba", "!"}},
     "+A +B +C a ?B b -B ?B #",
     "Aa Ba Ca B+ Ab Cb B- 2",
     1},
    {"a subscriber pushes, then throws", {{"Aa", "b !"}}, "+A +B a", "Aa Ba Bb", 1},
    {"a dropped handle logs two errors and is removed", {}, "+A +B ~A # a #", "2 Ba 1", 2},
    {"a handle is dropped during the event", {{"Aa", "~B"}}, "+A +B +C a b", "Aa Ca Ab Cb", 2},
    {"subscribed again", {}, "+A a -A b +A c", "Aa Ac"},
};

// The rules are the same for a stream that is pushed into and one that follows another.
enum class Stage { Subject, Derived, DerivedBesideOthers };

void Play(const ScriptCase& one, Stage stage) {
    SCOPED_TRACE(std::string(one.name) + ", stage " + std::to_string(static_cast<int>(stage)));
    ConsoleRecord console;
    DisposableTracker tracker;
    Subject2<char> subject;
    if (stage == Stage::DerivedBesideOthers) Subscribe(subject, tracker, [](char) {});
    auto derived = Map(subject, [](char event) { return event; });
    StreamScript script(stage == Stage::Subject ? subject : derived, IObserver<char>(subject), one.reactions);
    script.Run(one.script);
    tracker.Dispose();
    EXPECT_EQ(script.Log(), one.log);
    EXPECT_EQ(console.Errors(), one.errors);
}

} // namespace

TEST(Stream, DeliversByTheRules) {
    for (const ScriptCase& one : Delivery)
        for (Stage stage : {Stage::Subject, Stage::Derived, Stage::DerivedBesideOthers}) Play(one, stage);
}

// "<" and ">" log subscribing to and unsubscribing from the source, which may emit an event immediately.
TEST(Stream, SubscribesToItsSourceWhileItHasSubscribers) {
    const struct : ScriptCase {
        char atOnce = 0;
    } cases[] = {
        {{"from the first to the last, and again", {}, "+A +B a -A b -B +C -C", "< Aa Ba Bb > < >"}},
        {{"the last subscriber leaves during an event", {{"Aa", "b -A"}}, "+A a #", "< Aa > 0"}},
        {{"the last subscriber leaves as another subscribes", {{"Aa", "-A +B"}}, "+A a b", "< Aa Bb"}},
        {{"the last subscriber throws", {{"Aa", "!"}}, "+A a #", "< Aa > 0", 1}},
        {{"the last handle is dropped", {}, "+A ~A a #", "< > 0", 2}},
        {{"an immediate event is received", {}, "+A", "< Aa"}, 'a'},
        {{"an immediate event ends the last subscription", {{"Aa", "-A"}}, "+A b #", "< Aa > 0"}, 'a'},
        {{"an immediate event adds a subscriber", {{"Aa", "+B"}}, "+A b", "< Aa Ab Bb"}, 'a'},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(one.name);
        ConsoleRecord console;
        StreamScript* script = nullptr;
        Subject2<char> subject;
        Observable<char> stream([&](IObserver<char> onEvent) {
            script->Note("<");
            if (one.atOnce) onEvent(one.atOnce);
            ISubscription fed = Subscribe(subject, NoOpDisposableTracker::instance, onEvent);
            return AndThen(fed, [&] { script->Note(">"); });
        });
        StreamScript playing(stream, IObserver<char>(subject), one.reactions);
        script = &playing;
        playing.Run(one.script);
        EXPECT_EQ(playing.Log(), one.log);
        EXPECT_EQ(console.Errors(), one.errors);
    }
}

// A value is a stream that starts with its current value ("0"), and then emits only changes.
TEST(RxRef, DeliversByTheRules) {
    const ScriptCase cases[] = {
        {"the value at once, then each change", {}, "+A a a b +B", "A0 Aa Ab Bb"},
        {"a change from a callback is queued", {{"Aa", "b c"}}, "+A +B a", "A0 B0 Aa Ba Ab Bb Ac Bc"},
        {"a new subscriber receives the value at once", {{"Aa", "+C"}}, "+A +B a b", "A0 B0 Aa Ca Ba Ab Bb Cb"},
        {"unsubscribed in the first callback", {{"A0", "-A"}}, "+A a ?A #", "A0 A- 0"},
        {"changed in the first callback", {{"A0", "a"}}, "+A", "A0 Aa"},
    };
    for (const ScriptCase& one : cases) {
        for (bool derived : {false, true}) {
            SCOPED_TRACE(std::string(one.name) + (derived ? ", derived" : ""));
            RxRef<char> value('0');
            IRxVal<char> stage = derived ? Map(value, [](char now) { return now; }) : value;
            StreamScript script(
                stage, [value](char now) { value.value(now); }, one.reactions);
            script.Run(one.script);
            EXPECT_EQ(script.Log(), one.log);
        }
    }
}

} // namespace library
