#include "services/states/state_manager.h"

#include "engine/basics/console.h"
#include "engine/objects/world.h"
#include "engine/play/frame.h"

#include <gtest/gtest.h>

namespace services {

static std::string g_Calls;

// Records its callbacks, and which state is current during each.
class NotedState : public GameStateBase {
public:
    explicit NotedState(std::string name)
        : m_Name(std::move(name)) {}
    void Start() override { Note("start"); }
    void Destroy() override { Note("destroy"); }
    void FrameStep() override { Note("frame"); }
    void AutoSave() override { Note("save"); }

protected:
    void Note(const std::string& what) const {
        auto current = StateManager::Instance->GetState();
        g_Calls += m_Name + " " + what +
                   (current.Map([this](const auto& c) { return c.get() == this; }).GetOrElse(false) ? "; " : "*; ");
    }
    std::string m_Name;
};

class States : public testing::Test {
protected:
    void SetUp() override {
        g_Calls.clear();
        World::Create("State").Add<StateManager>();
    }
    void TearDown() override { World::Clear(); }
};

TEST_F(States, ChangeInOrderAndNotifyOnceStarted) {
    std::string seen;
    StateManager::Instance->currentStateRx().Subscribe(
        [&](const auto& state) { seen += state.isSome() ? "some " : "none "; });
    World::NotifyPause(true);
    RunFrame(1 / 60.0);
    EXPECT_EQ(g_Calls, "");

    ConsoleRecord console;
    StateManager::Instance->SetState(std::make_shared<NotedState>("a"), "first");
    RunFrame(1 / 60.0);
    StateManager::Instance->SetState(std::make_shared<NotedState>("b"));
    EXPECT_EQ(g_Calls, "a start*; a frame; a destroy; b start*; ");
    EXPECT_EQ(seen, "none some some ");
    EXPECT_EQ(console.Count("StateManager state changed to NotedState, debugName=first.", Severity::Info), 1);
    EXPECT_EQ(console.Count("StateManager state changed to NotedState, debugName=.", Severity::Info), 1);
}

TEST_F(States, SaveWhenTheGameMayBeKilled) {
    StateManager::Instance->SetState(std::make_shared<NotedState>("a"));
    g_Calls.clear();
    World::NotifyPause(true);
    World::NotifyFocus(false);
    World::NotifyPause(false);
    World::NotifyFocus(true);
    EXPECT_EQ(g_Calls, "a save; a save; ");
    World::NotifyQuit();
    EXPECT_EQ(g_Calls, "a save; a save; a save; ");
}

class HastyState : public NotedState {
public:
    using NotedState::NotedState;
    void Start() override { StateManager::Instance->SetState(std::make_shared<NotedState>("lost")); }
};

TEST_F(States, AStateSetDuringAnothersStartIsLostAndReported) {
    ConsoleRecord console;
    StateManager::Instance->SetState(std::make_shared<HastyState>("hasty"));
    EXPECT_EQ(ToText(StateManager::Instance->GetState()), "Some(HastyState)");
    StateManager::Instance->SetState(std::make_shared<NotedState>("next"));
    EXPECT_EQ(console.Errors(), 1);
}

} // namespace services
