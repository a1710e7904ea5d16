#include "library/futures/future.h"
#include "library/word_script.h"

#include <gtest/gtest.h>

#include <map>

namespace library {

namespace {

// Listeners are lower-case letters that log when they are called. "+a" adds one, "-a" removes it, "=5" completes, "~"
// drops the promise. A reaction is the script that a listener runs when called; "!" throws.
class FutureScript final : public WordScript {
public:
    explicit FutureScript(std::map<char, std::string> reactions)
        : m_Reactions(std::move(reactions)) {}

private:
    void Do(const std::string& word) override {
        if (word == "~") return void(m_Promise = {});
        if (word[0] == '=') return void(m_Log += m_Promise.TryComplete(std::stoi(word.substr(1))) ? "." : "x");
        char name = word[1];
        if (word[0] == '-') return void(m_Log += m_Listeners[name].Unsubscribe() ? "" : "?");
        m_Listeners[name] = Subscribe(m_Future, [this, name, kept = m_Future](int value) {
            EXPECT_EQ(kept.value(), Some::a(value));
            m_Log += name + ToText(value);
            Run(m_Reactions[name]);
        });
    }

    std::map<char, std::string> m_Reactions;
    Promise<int> m_Promise;
    Future<int> m_Future = Future<>::Async(m_Promise);
    std::map<char, ISubscription> m_Listeners;
};

struct Case {
    const char* name;
    std::map<char, std::string> reactions;
    const char* script;
    const char* log;
};

} // namespace

TEST(Future, CompletesByTheRules) {
    const Case cases[] = {
        {"in order", {}, "+a +b +c =1", "a1b1c1."},
        {"only once", {}, "+a =1 =2 +b", "a1.xb1"},
        {"the last listener replaces a removed one", {}, "+a +b +c -a =1", "c1b1."},
        {"removed after the completion", {}, "+a =1 -a -a", "a1.?"},
        {"a listener added by another runs at once", {{'a', "+c"}}, "+a +b =1", "a1c1b1."},
        {"a listener removed by another still runs", {{'a', "-b"}}, "+a +b =1", "a1b1."},
        {"completed again by a listener", {{'a', "=2"}}, "+a +b =1", "a1xb1."},
        {"a listener drops the promise", {{'a', "~"}}, "+a +b =1", "a1b1."},
        {"no promise is left", {}, "+a ~ +b -a", ""},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.name);
        EXPECT_EQ(FutureScript(one.reactions).Run(one.script), one.log);
    }
}

TEST(Future, AListenersExceptionReachesTheCompleterAndSkipsLaterListeners) {
    FutureImpl<int> future;
    std::string log;
    Subscribe(AsFuture(future), [&](int) { log += "a"; });
    Subscribe(AsFuture(future), [](int) { throw Exception("asked for"); });
    Subscribe(AsFuture(future), [&](int) { log += "c"; });
    EXPECT_THROW(future.Complete(1), Exception);
    EXPECT_EQ(log, "a");
    EXPECT_EQ(future.value(), Some::a(1));
}

TEST(Future, KeepsItsValueAliveWhileNotifying) {
    const std::string text(100, 'x');
    FutureImpl<std::string> later;
    Future<std::string> futures[] = {Future<>::Successful(text), later};
    later.Complete(text);
    later = {};
    for (Future<std::string>& future : futures) {
        Subscribe(future, [&](const std::string& received) {
            future = Future<>::Successful(std::string("gone"));
            EXPECT_EQ(received, text);
        });
    }
}

TEST(Future, ASecondCompleteThrowsAndNamesBothValues) {
    FutureImpl<Option<int>> future;
    future.Complete(Some::a(1));
    try {
        future.Complete(None::_);
        FAIL();
    } catch (const Exception& error) {
        const char* text = "Trying to complete future with \"None\" but it is already completed with \"Some(1)\"";
        EXPECT_STREQ(error.what(), text);
    }
}

// The listener of a future that can no longer complete is released, even though the two own each other.
TEST(Future, ReleasesListenersWithItsLastPromise) {
    auto held = std::make_shared<int>(1);
    std::weak_ptr<int> watched = held;
    Promise<int> promise;
    Future<int> future = Future<>::Async(promise);
    Subscribe(future, [future, held](int) {});
    held = nullptr;
    EXPECT_FALSE(watched.expired());
    promise = {};
    EXPECT_TRUE(watched.expired());
}

TEST(Future, ReflectsItsCurrentValue) {
    FutureImpl<int> later;
    Future<int> copy = later, never = Future<>::unfulfilled, known = Future<>::Successful(5);
    EXPECT_EQ(copy, never);
    EXPECT_NE(copy, known);
    EXPECT_EQ(copy.ToString(), "Future<int>.ASync(None)");
    later.Complete(5);
    EXPECT_EQ(copy, known);
    EXPECT_EQ(copy.GetHashCode(), known.GetHashCode());
    EXPECT_EQ(copy.ToString(), "Future<int>.ASync(Some(5))");
    EXPECT_EQ(known.ToString(), "Future<int>.Successful(5)");
    EXPECT_EQ(never.ToString(), "Future<int>.Unfulfilled");
    EXPECT_TRUE(known.asHeapFuture().isNone());
}

TEST(Future, IsCreatedWithItsPromise) {
    auto byBody = Future<>::Async<int>([](const Promise<int>& promise) { promise.Complete(1); });
    EXPECT_EQ(byBody.value(), Some::a(1));
    auto byBoth = Future<>::A<int>([](const Promise<int>& promise, const Future<int>& future) {
        promise.Complete(2);
        EXPECT_EQ(future.value(), Some::a(2));
    });
    EXPECT_TRUE(byBoth.isCompleted());
    auto [future, promise] = Future<>::AsyncTuple<int>();
    promise.Complete(3);
    EXPECT_EQ(Future<>::A(future.unsafeGetHeapFuture()).value(), Some::a(3));
}

TEST(CallerData, FormatsASourceLocation) {
    CallerData here = CallerData::Here("Open", "/home/a/src/game/door.cpp", 12);
    EXPECT_EQ(here.AsString(), "Open @ src/game/door.cpp:12");
    EXPECT_EQ(here.AsShortString(), "Open @ door.cpp:12");
    EXPECT_EQ((CallerData{"", "a/b\\c", 0}.fileName()), "c");
    EXPECT_EQ((CallerData{"", "c", 0}.fileName()), "c");
    EXPECT_EQ(CallerData().fileName(), "[null]");
    EXPECT_NE(here, CallerData());
}

} // namespace library
