#include "engine/basics/console.h"
#include "engine/objects/world.h"
#include "library/reactive/scene_object_dispose_tracker.h"
#include "library/reactive/subject2.h"
#include "library/reactive/zip.h"
#include "library/word_script.h"

#include <gtest/gtest.h>

namespace library {

namespace {

// Items are lower-case letters that log when they are disposed. "+a" tracks one, "-a" untracks it, "*" disposes the
// tracker. A reaction is the script that an item runs when disposed; "!" throws.
class TrackerScript final : public WordScript {
public:
    explicit TrackerScript(IDisposableTracker& tracker, std::map<char, std::string> reactions)
        : m_Tracker(tracker)
        , m_Reactions(std::move(reactions)) {}

private:
    void Do(const std::string& word) override {
        if (word == "*") return m_Tracker.Dispose();
        Disposable& item = m_Items[word[1]];
        if (!item) item = std::make_shared<ActionDisposable>([this, name = word[1]] { Disposed(name); }, true);
        word[0] == '+' ? m_Tracker.Track(item) : m_Tracker.Untrack(item);
    }
    void Disposed(char name) {
        m_Log += name;
        Run(m_Reactions[name]);
    }

    IDisposableTracker& m_Tracker;
    std::map<char, std::string> m_Reactions;
    std::map<char, Disposable> m_Items;
};

struct Case {
    const char* name;
    std::map<char, std::string> reactions;
    const char* script;
    const char* log;
    int errors = 0;
};

void Play(IDisposableTracker& tracker, const Case& one) {
    SCOPED_TRACE(one.name);
    ConsoleRecord console;
    TrackerScript script(tracker, one.reactions);
    script.Run(one.script);
    EXPECT_EQ(script.Log(), one.log);
    EXPECT_EQ(console.Errors(), one.errors);
    EXPECT_EQ(tracker.trackedCount(), 0);
}

} // namespace

TEST(DisposableTracker, DisposesByTheRules) {
    const Case cases[] = {
        {"nothing", {}, "*", ""},
        {"each once, in order, and usable again", {}, "+a +b +a * +c *", "abc"},
        {"untracked items are skipped", {}, "+a +b -a *", "b"},
        {"the slot freed last is reused first", {}, "+a +b +c -a -b +d +e *", "edc"},
        {"an exception doesn't stop the others", {{'b', "!"}}, "+a +b +c *", "abc", 2},
        {"an item tracked meanwhile is disposed at once", {{'a', "+c"}}, "+a +b *", "acb", 1},
        {"untracked meanwhile, it is still disposed", {{'a', "-b"}}, "+a +b *", "ab"},
        {"an item disposes the tracker", {{'a', "*"}}, "+a +b *", "ab", 1},
    };
    for (const Case& one : cases) {
        DisposableTracker tracker;
        Play(tracker, one);
    }
}

TEST(DisposableOneUseTracker, TracksNothingAfterDispose) {
    DisposableOneUseTracker tracker;
    Play(tracker, {"one use", {}, "+a * * +b -c", "ab", 2});
}

TEST(DisposableTracker, LogsWhenDestroyedWithItems) {
    ConsoleRecord console;
    { DisposableTracker forgotten; }
    EXPECT_EQ(console.Errors(), 0);
    {
        DisposableTracker forgotten;
        Track(forgotten, [] { FAIL(); });
    }
    EXPECT_EQ(console.Count("Called from: "), 1);
    EXPECT_EQ(console.Count("in TestBody"), 1);
}

TEST(DisposableTracker, UntracksSubscriptionsThatHaveEnded) {
    Subject2<int> stream;
    ISubscription handle;
    {
        DisposableTracker tracker;
        handle = Subscribe(stream, tracker, [](int) {});
        auto other = Subscribe(stream, tracker, [](int) {});
        other.Unsubscribe();
        EXPECT_EQ(tracker.trackedCount(), 1);
        tracker.Dispose();
        handle = Subscribe(stream, tracker, [](int) {});
        tracker.Untrack(handle);
    }
    EXPECT_TRUE(handle.Unsubscribe()); // its tracker is destroyed
}

TEST(SubscribeWithSubTracker, DisposesThePreviousEventsSubTracker) {
    std::string log;
    DisposableTracker tracker;
    Subject2<int> stream;
    auto handle = SubscribeWithSubTracker(stream, tracker, [&log](int event, ITracker& made) {
        log += "+" + ToText(event);
        Track(made, [&log, event] { log += "-" + ToText(event); });
    });
    stream.Push(1);
    stream.Push(2);
    handle.Unsubscribe();
    EXPECT_EQ(log, "+1-1+2");
    tracker.Dispose();
    EXPECT_EQ(log, "+1-1+2-2");
}

TEST(SubscribeWithSubTracker, WorksForSeveralSourcesAndForChangesOnly) {
    std::string log;
    DisposableTracker tracker;
    RxRef<int> a(1), b(10);
    auto make = [&log](int what, ITracker& made) {
        log += "+" + ToText(what);
        Track(made, [&log, what] { log += "-" + ToText(what); });
    };
    ZipSubscribeWithSubTracker(a, b, tracker, [make](int a, int b, ITracker& made) { make(a + b, made); });
    SubscribeWithSubTrackerWithoutEmit(a, tracker, make);
    EXPECT_EQ(log, "+11");
    a.value(2);
    EXPECT_EQ(log, "+11-11+12+2");
    tracker.Dispose();
    EXPECT_EQ(log, "+11-11+12+2-12-2");
}

TEST(SceneObjectDisposeTracker, IsDisposedWithItsObject) {
    for (bool active : {true, false}) {
        std::string log;
        SceneObject& object = World::Create("door");
        object.SetActive(active);
        Ref<SceneObject> lamp = &World::Create("lamp");
        ITracker& tracker = AsDisposableTracker(object);
        EXPECT_EQ(&tracker, &AsDisposableTracker(object));
        Track(tracker, [&log] { log += "a"; });
        Track(tracker, [&log] { log += "b"; });
        Track(tracker, lamp);
        Track(tracker, [] { throw Exception("stuck"); });
        ConsoleRecord console;
        EXPECT_EQ(object.Children().size(), active ? 0u : 1u);
        World::DestroyNow(&object);
        EXPECT_EQ(log, "ab");
        EXPECT_EQ(console.Count("scene_object_dispose_tracker.h"), 1) << "names the tracker's owner";
        World::EndFrame();
        EXPECT_FALSE(lamp);
    }
    World::Clear();
}

} // namespace library
