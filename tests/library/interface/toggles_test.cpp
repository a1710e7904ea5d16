#include "engine/data/files.h"
#include "engine/interface/label.h"
#include "library/futures/promise.h"
#include "library/interface/buttons/async_button.h"
#include "library/interface/buttons/rich_text_open_web_links.h"
#include "library/interface/toolkit_fixture.h"
#include "library/reactive/scene_object_dispose_tracker.h"

namespace library {

namespace {

using State = UIButton::State;

class Lamp final : public Component {
public:
    StateToggleString m_Toggle;
    void Fields(FieldList& list) override { list("m_Toggle", {m_Toggle}); }
};
COMPONENTS(Lamp)

class Toggles : public ToolkitTest {
protected:
    // Moves its two children to x = 0, 10 or 20 within a second.
    StateToggleString& MakeToggle() {
        m_Host = &World::Create("Lamp");
        World::Create("First", m_Host.Get()), World::Create("Second", m_Host.Get());
        return Set(m_Host->Add<Lamp>(),
                   R"({"m_Toggle": {"_duration": 1, "_variants": ["off", "dim", "on"], "_elements": [
            {"$type": "StateToggleElement.LocalPosition2D", "_target": "First", "_values": [[0, 0], [10, 0], [20, 0]]},
            {"$type": "StateToggleElement.LocalPosition2D", "_target": "Second", "_values": [[0, 0], [10, 0], [20, 0]]}]}})")
            .m_Toggle;
    }
    float X() const { return m_Host->Find("Second")->LocalPosition().x; }
    UIButton& MakeButton(Vector2 middle = {640, 360}) { return Make("Button", middle).Add<UIButton>(); }

    Ref<SceneObject> m_Host;
};

TEST_F(Toggles, AnInterruptedTransitionContinuesFromItsCurrentValue) {
    auto& toggle = MakeToggle();
    DisposableTracker tracker;
    toggle.DoTransition("on", tracker);
    Play(10);
    toggle.DoTransition("on", tracker);
    EXPECT_NEAR(X(), 10, 0.01f);
    toggle.DoTransition("off", tracker);
    Play(10);
    EXPECT_NEAR(X(), 5, 0.01f);
    Play(11);
    EXPECT_EQ(X(), 0);
    EXPECT_EQ(tracker.trackedCount(), 0);
}

TEST_F(Toggles, AGroupPassesATransitionOnToItsElements) {
    m_Host = &World::Create("Lamp");
    World::Create("Second", m_Host.Get()).SetLocalPosition({4, 0});
    auto& lamp = Set(m_Host->Add<Lamp>(), R"({"m_Toggle": {"_duration": 1, "_variants": ["off", "on"], "_elements": [
        {"$type": "StateToggleElement.DelegateToAnotherStateToggle", "_elements": [
            {"$type": "StateToggleElement.LocalPosition2D", "_target": "Second", "_values": [[0, 0], [20, 0]]}]}]}})");
    DisposableTracker tracker;
    lamp.m_Toggle.DoTransition("on", tracker);
    Play(10);
    EXPECT_NEAR(X(), 12, 0.01f);
    Play(11);
    EXPECT_EQ(X(), 20);
}

TEST_F(Toggles, ADestroyedTargetIsSkippedAndAMissingValueThrows) {
    auto& toggle = MakeToggle();
    World::DestroyNow(m_Host->Find("First"));
    toggle.SetInstant("dim", false);
    EXPECT_EQ(X(), 10);
    EXPECT_THROW(toggle.SetInstant("blinking", false), OutOfRangeError);
    toggle._variants.push_back("blinking");
    toggle.BeforeAccesingElementsOdDrawingThatField();
    toggle.SetInstant("blinking", true);
    EXPECT_EQ(X(), 0);
}

TEST_F(Toggles, AnOwnerMayBeDestroyedDuringATransition) {
    MakeToggle().DoTransition("on", AsDisposableTracker(*m_Canvas));
    World::Destroy(m_Host);
    Play(3);
}

TEST(ToggleRules, AnglesTurnTheShorterWayAndFlagsOutlastTheFade) {
    using namespace StateToggleElement;
    EXPECT_EQ(StateToggleElement::Angle(0.5f, 350, 10), 360);
    EXPECT_EQ(StateToggleElement::Angle(0.5f, 10, 350), 0);
    EXPECT_EQ(StateToggleElement::Angle(0.5f, 0, 180), 90);
    EXPECT_FALSE(ShowHide(0, false, true));
    EXPECT_TRUE(ShowHide(0.001f, false, true));
    EXPECT_TRUE(ShowHide(0.98f, true, false));
    EXPECT_FALSE(ShowHide(0.99f, true, false));
}

TEST_F(Toggles, AButtonIsHeldWhileAnyOfItsOwnFingersIsDown) {
    UIButton& button = MakeButton();
    Down(0, {640, 360}), Down(1, {650, 360}), Up(0), Play();
    EXPECT_EQ(button.currentState(), State::Pressed);
    Down(2, {100, 100}), Move(2, {640, 360}), Up(1), Play();
    EXPECT_EQ(button.currentState(), State::Highlighted);
    EXPECT_FALSE(button.isPressed().value());
}

TEST_F(Toggles, ButtonsOfAGroupAreDisabledWhileOneOperationRuns) {
    UIButton &first = MakeButton(), &second = MakeButton({200, 200});
    AsyncOperations ongoing = RxRef<std::set<std::string>>({});
    int started = 0;
    first.Apply(AsyncOperation<int>([&](ITracker&) { return started++, Future<>::Successful(1); }, "first", ongoing),
                AsDisposableTracker(first));
    Action<> end;
    MarkAsOngoing("second", ongoing, AsDisposableTracker(second),
                  [&end](Action<> onEnd) { return end = onEnd, ISubscription(); });
    Play(), Tap({640, 360});
    EXPECT_EQ(first.currentState(), State::Disabled);
    EXPECT_EQ(started, 0);
    end();
    Play(), Tap({640, 360});
    EXPECT_EQ(started, 1);
    EXPECT_TRUE(ongoing.value().empty());
}

TEST_F(Toggles, OnlyWebLinksAreOpened) {
    SetDataFolder(std::filesystem::path(testing::TempDir()) / "links_test");
    std::filesystem::remove(DataFolder() / "links.log");
    SceneObject& text = Box("Text", {600, 100}).Host();
    auto& label = text.Add<Label>();
    Set(text.Add<RichTextOpenWebLinks>(), R"({"_text": "."})");
    for (std::string address : {"file:///etc/passwd", "mailto:a@example.org", "https://example.org"}) {
        label.m_Text = "<link=" + address + ">wwwwwwww</link>";
        Play(), Tap({640, 360});
        EXPECT_EQ(ReadFile(DataFolder() / "links.log").value_or("").find(address) != std::string::npos,
                  address[0] == 'h');
    }
}

} // namespace

} // namespace library
