/*
 * Checks how tasks end: by completing, by an error, by the destruction of the object they belong
 * to, by ClearTasks, or because their source is gone. Coroutines note their progress in a shared
 * string, and locals with destructors show when a coroutine's frame is freed. Frames advances the
 * time for those that wait, and each test ends by clearing the world and then the tasks.
 */
#include "engine/tasks/task.h"

#include "engine/basics/console.h"
#include "engine/objects/asset.h"
#include "engine/objects/world.h"
#include "engine/play/frame.h"
#include "frames.h"

#include <gtest/gtest.h>

namespace engine {

static std::string g_Calls;

class Baker : public Component {
public:
    TaskSource<> m_Delivery;
    // A local that uses the component at the end.
    struct Apron {
        Baker& owner;
        // Reads the component and its host, so the coroutine has to be freed while both still
        // exist.
        ~Apron() { g_Calls += owner.Host().Name() + " leaves "; }
    };
    Task<> AwaitFlour() {
        Apron apron{*this};
        co_await m_Delivery.GetTask();
    }
    Routine Knead() {
        Apron apron{*this};
        co_yield NextFrame;
    }
    Task<> BurnDown() {
        // Destroys the component whose coroutine is running, so the task must end at the next
        // await and not resume.
        World::DestroyNow(this);
        co_await AfterTimeUpdate();
    }
    // Member tasks end with their component.
    Task<int> Bake(float seconds, std::string what) {
        co_await After(seconds);
        g_Calls += what + " by " + Host().Name() + " ";
        co_return 7;
    }
};

struct Heir : Component {
    std::function<void()> m_AtEnd;
    void DestroyStep() override { m_AtEnd(); }
};

static Task<std::string> Eat(Task<int> baked) {
    int loaves = co_await baked;
    co_return "ate " + std::to_string(loaves);
}
static Task<> RecordCancelled(Task<int> baked) {
    try {
        co_await baked;
    } catch (const CancelledError&) {
        g_Calls += "cancelled ";
    }
}
static Task<> Fail() {
    // Waits first, so that the error comes after the caller has forgotten or kept the task.
    co_await AfterFrame();
    throw InvalidOperationError("burnt");
}

class Tasks : public testing::Test {
protected:
    void SetUp() override { g_Calls.clear(); }
    void TearDown() override {
        World::Clear();
        ClearTasks();
    }
};

TEST_F(Tasks, AwaitersResumeInsideTheCompletingCall) {
    auto& baker = World::Create("Ann").Add<Baker>();
    Task<std::string> eaten = Eat(baker.Bake(0.1f, "bread"));
    // The 0.1 seconds aren't over after five frames but are after seven. Bake and Eat then finish
    // together, without a frame between them.
    Frames(5);
    EXPECT_FALSE(eaten.Done());
    Frames(2);
    EXPECT_EQ(eaten.Result(), "ate 7");
    EXPECT_EQ(g_Calls, "bread by Ann ");
}

TEST_F(Tasks, AMemberTaskEndsWithItsObjectAndCancelsItsAwaiters) {
    auto& baker = World::Create("Ann").Add<Baker>();
    RecordCancelled(baker.Bake(0.1f, "bread")).Forget();
    World::DestroyNow(&baker);
    Frames(10);
    EXPECT_EQ(g_Calls, "cancelled ");
}

TEST_F(Tasks, AMemberTaskDoesNotOutliveItsObject) {
    auto& baker = World::Create("Ann").Add<Baker>();
    // This copy keeps the source alive beyond the component, so the two tasks are cancelled by the
    // component's end and not by an abandoned source.
    TaskSource<> delivery = baker.m_Delivery; // never comes
    Task<> first = baker.AwaitFlour(), second = baker.AwaitFlour();
    World::DestroyNow(&baker);
    EXPECT_EQ(first.Status(), TaskState::Cancelled);
    EXPECT_EQ(second.Status(), TaskState::Cancelled);
    EXPECT_EQ(g_Calls, "Ann leaves Ann leaves ");
    EXPECT_EQ(World::Create("Bob").Add<Baker>().BurnDown().Status(), TaskState::Cancelled);
}

TEST_F(Tasks, NothingThatALastStepStartsOutlivesItsObject) {
    SceneObject& ann = World::Create("Ann");
    auto& baker = ann.Add<Baker>();
    // Runs during the destruction itself, when a task and a routine could still be started on an
    // object that is about to go. Both must end while Ann's name can still be read.
    ann.Add<Heir>().m_AtEnd = [&baker] {
        baker.AwaitFlour().Forget();
        baker.StartRoutine(baker.Knead());
    };
    World::Destroy(&ann);
    Frames(1);
    EXPECT_EQ(g_Calls, "Ann leaves Ann leaves ");
}

template <class T>
static Task<> Guard(T& object) {
    struct Watch {
        T& object;
        ~Watch() { g_Calls += object.Description() + " closes "; }
    } watch{object};
    co_await AfterTimeUpdate();
}

TEST_F(Tasks, ATaskEndsWithItsFirstParameterWhateverObjectThatIs) {
    SceneObject& shop = World::Create("Shop");
    auto* book = new Asset;
    book->SetName("Book");
    Task<> shopGuarded = Guard(shop), bookGuarded = Guard(*book);
    World::DestroyNow(&shop);
    World::DestroyNow(book);
    EXPECT_EQ(shopGuarded.Status(), TaskState::Cancelled);
    EXPECT_EQ(bookGuarded.Status(), TaskState::Cancelled);
    EXPECT_EQ(g_Calls, "Shop closes Book closes ");
}

TEST_F(Tasks, AwaitingACancelledTaskSilentlyCancelsTheAwaiter) {
    ConsoleRecord console;
    auto& baker = World::Create("Ann").Add<Baker>();
    Task<std::string> eaten = Eat(baker.Bake(0.1f, "bread"));
    // One awaiter is kept and one forgotten: cancellation counts as an error for neither, so the
    // console stays empty.
    Eat(baker.Bake(0.1f, "cake")).Forget();
    World::DestroyNow(&baker);
    Frames(10);
    EXPECT_EQ(eaten.Status(), TaskState::Cancelled);
    EXPECT_EQ(console.Errors(), 0);
}

TEST_F(Tasks, AListenersExceptionIsLoggedAndTheOthersAreStillCalled) {
    ConsoleRecord console;
    Task<int> baked = World::Create("Ann").Add<Baker>().Bake(0.1f, "bread");
    // The exception must not keep the second listener from its call.
    baked.OnEnd([] { throw InvalidOperationError("too hot"); });
    baked.OnEnd([] { g_Calls += "eaten "; });
    Frames(10);
    EXPECT_EQ(g_Calls, "bread by Ann eaten ");
    EXPECT_EQ(console.Count("too hot", Severity::Exception), 1);
}

TEST_F(Tasks, AForgottenErrorIsLoggedOnceAndAnAwaitedOneIsNot) {
    ConsoleRecord console;
    Fail().Forget();
    Frames(2);
    EXPECT_EQ(console.Count("burnt"), 1);
    Task<> seen = Fail();
    Frames(2);
    // A kept task hands its error to whoever asks for the result, so the count in the console
    // stays at 1.
    EXPECT_THROW(seen.Result(), InvalidOperationError);
    EXPECT_EQ(console.Count("burnt"), 1);
}

TEST_F(Tasks, AnAbandonedTaskReleasesItsAwaiters) {
    auto lost = std::make_unique<TaskSource<int>>();
    Task<std::string> waiting = Eat(lost->GetTask());
    lost.reset();
    // Whether the awaiter is cancelled or left pending is open here; it just mustn't succeed, as
    // there is no value.
    EXPECT_FALSE(waiting.Done() && waiting.Status() == TaskState::Succeeded);
    Task<std::string> late = Eat(TaskSource<int>().GetTask()); // the leak checker verifies that it is freed
    EXPECT_NE(late.Status(), TaskState::Succeeded);
}

static Task<> WaitForEver() { co_await AfterTimeUpdate(); }
static Task<> WaitAgain(Task<> first, bool forDelay) {
    // Swallows the cancellation and waits once more, which adds a new wait while ClearTasks is
    // still at work.
    try {
        co_await first;
    } catch (const CancelledError&) {
    }
    if (forDelay)
        co_await After(1);
    else
        co_await AfterTimeUpdate();
}

TEST_F(Tasks, AClearedTaskMayBeAwaitedByOneThatWaitsAgain) {
    // One task waits again for a time update and the other for a delay, and clearing must catch
    // both kinds of new wait.
    Task<> update = WaitAgain(WaitForEver(), false), delay = WaitAgain(WaitForEver(), true);
    ClearTasks();
    EXPECT_EQ(update.Status(), TaskState::Cancelled);
    EXPECT_EQ(delay.Status(), TaskState::Cancelled);
}

TEST_F(Tasks, ACompletedTaskDoesNotSuspend) {
    TaskSource<int> source;
    source.Succeed(3);
    // The first result stands: a second Succeed returns false and changes nothing.
    EXPECT_FALSE(source.Succeed(4));
    // The result is there without a frame having run, since awaiting a finished task continues at
    // once.
    EXPECT_EQ(Eat(source.GetTask()).Result(), "ate 3");
}

} // namespace engine
