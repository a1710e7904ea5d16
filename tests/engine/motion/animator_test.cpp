/*
 * Plays small controllers on a figure with an arm and a head and reads the pose back after frames
 * of known length. The fixture writes clips to a temporary folder, and Make adds the controller,
 * opens the folder and builds the objects, whose names must match those in the clips' curves. Most
 * clips hold the arm at an x of their own, so that the x tells which states play and in what
 * mixture. A state behaviour writes entries and exits into a shared string.
 */
#include "engine/motion/animator.h"

#include "engine/basics/console.h"
#include "engine/basics/errors.h"
#include "engine/data/files.h"
#include "engine/data/resources.h"
#include "engine/drawing/drawing.h"
#include "engine/objects/world.h"
#include "engine/play/frame.h"

#include <gtest/gtest.h>

namespace engine {

static std::string g_Calls;
// Lets a test act from inside a state's entry. It outlives the test, so whoever sets it must clear
// it again.
static std::function<void(Animator&)> g_OnEnter;

// Records when its states are entered and left.
class StateScribe : public StateBehaviour {
public:
    std::string m_Note;
    int m_Count = 0; // each animator has its own count
    void EnterStep(Animator& animator, int) override {
        g_Calls += "+" + m_Note + std::to_string(++m_Count) + " ";
        if (g_OnEnter) g_OnEnter(animator);
    }
    void LeaveStep(Animator&, int) override { g_Calls += "-" + m_Note + " "; }
    void Fields(FieldList&) override;
};
// Makes m_Note readable from controller files. The count isn't listed and so starts at 0.
FIELDS(StateScribe, StateBehaviour, m_Note)

class Animator_ : public testing::Test {
protected:
    void SetUp() override {
        // Controllers name the behaviour by its type in their text, so it has to be registered
        // before one is read.
        RegisterData<StateScribe>();
        g_Calls.clear();
        // The process id keeps test programs that run at the same time out of each other's
        // folders.
        m_Folder = std::filesystem::temp_directory_path() / ("medvale-animator-" + std::to_string(getpid()));
        // Each clip holds the arm's x at a value of its own; "slide" moves it from 0 to 10 in a second.
        for (int x : {0, 10, 20, 30})
            Write("clips/x" + std::to_string(x) + ".json",
                  R"({ "length": 1, "curves": { "Arm": { "x": )" + std::to_string(x) + " } } }");
        Write("clips/slide.json", R"({ "curves": { "Arm": { "x": [[0, 0], [1, 10, "linear"]] } } })");
        Write("clips/nod.json", R"({ "length": 1, "curves": { "Head": { "turn": 20 } } })");
    }
    // Objects go first, since their animators point to controllers that the resources hold, and
    // the files go last.
    void TearDown() override {
        World::Clear();
        Resources::Close();
        std::filesystem::remove_all(m_Folder);
    }
    void Write(const std::string& path, const std::string& text) { WriteFile(m_Folder / path, text); }
    Animator& Make(const std::string& controller) {
        Write("animators/figure.json", controller);
        Resources::Open({m_Folder});
        SceneObject& root = World::Create("Figure");
        m_Arm = &World::Create("Arm", &root);
        m_Head = &World::Create("Head", &root);
        // No clip gives x = -5, so it shows where animation has no or only partial weight. No clip
        // has a curve for y, which must stay 1.
        m_Arm->SetLocalPosition({-5, 1});
        auto& animator = root.Add<Animator>();
        animator.m_Controller = Resources::Load<AnimatorController>("figure");
        EXPECT_TRUE(animator.m_Controller);
        return animator;
    }
    float X() const { return m_Arm->LocalPosition().x; }

    std::filesystem::path m_Folder;
    SceneObject *m_Arm = nullptr, *m_Head = nullptr;
    ConsoleRecord m_Console;
};

// Transitions without "from" start in any state, and the earlier one in the list wins. Index
// starts at 3, so the way back to Idle is open once Hold and Sit are both false. The second layer
// starts with weight 0 and a state without a clip.
constexpr const char* Poses = R"({
    "parameters": { "Hold": "bool", "Sit": "bool", "Index": ["int", 3] },
    "layers": [
      { "states": { "Idle": "x10", "Hold": "x20", "Sit": "x30" },
        "transitions": [
          { "to": "Hold", "when": "Hold", "fade": 0.2 },
          { "to": "Sit", "when": "Sit", "fade": 0.2 },
          { "from": ["Hold", "Sit"], "to": "Idle", "when": ["!Hold", "!Sit", "Index > 2"], "fade": 0 } ] },
      { "weight": 0, "states": { "Rest": {}, "Nod": "nod" },
        "transitions": [ { "from": "Rest", "to": "Nod", "when": "Sit", "fade": 0 },
                         { "from": "Nod", "to": "Rest", "when": "!Sit", "fade": 0 } ] } ] })";

TEST_F(Animator_, ListsItsParametersWithTheirTypesAndValues) {
    Animator& animator = Make(Poses);
    animator.SetBool("Sit", true);
    std::string all;
    for (const AnimatorParameter& one : animator.Parameters())
        all +=
            one.name + (one.type == ParameterType::Int ? " int " : " ") + std::to_string(std::lround(one.value)) + ", ";
    EXPECT_EQ(all, "Hold 0, Sit 1, Index int 3, ");
}

TEST_F(Animator_, PosesFollowTheirParametersAndFade) {
    Animator& animator = Make(Poses);
    RunFrame(0.1);
    EXPECT_FLOAT_EQ(X(), 10);
    EXPECT_FLOAT_EQ(m_Arm->LocalPosition().y, 1);
    animator.SetBool("Hold", true);
    RunFrame(0.1);
    // Half of the fade of 0.2 seconds has passed, so the arm is half-way from 10 to 20.
    EXPECT_FLOAT_EQ(X(), 15);
    EXPECT_EQ(animator.State(0), AnimatorName("Hold"));
    animator.SetBool("Sit", true); // the first one wins, and they don't alternate
    for (int i = 0; i < 5; i++) RunFrame(0.1);
    EXPECT_FLOAT_EQ(X(), 20);
    // Hold no longer wins, and Sit, set all along, takes over with its fade.
    animator.SetBool("Hold", false);
    for (int i = 0; i < 5; i++) RunFrame(0.1);
    EXPECT_FLOAT_EQ(X(), 30);
    animator.SetBool("Sit", false);
    RunFrame(0.1);
    // This transition has a fade of 0, so a single frame is enough.
    EXPECT_FLOAT_EQ(X(), 10);
    EXPECT_EQ(m_Console.Count("", Severity::Warning), 0);
}

TEST_F(Animator_, ALayerOverridesByItsWeightAndUnanimatedPropertiesRevert) {
    Animator& animator = Make(Poses);
    m_Head->SetLocalAngles({0, 0, 350});
    animator.SetBool("Sit", true);
    RunFrame(0.1);
    // The second layer is already in Nod, but its weight of 0 leaves the head alone.
    EXPECT_NEAR(m_Head->LocalAngles().z, 350, 1e-3);
    animator.SetLayerWeight(1, 0.5f);
    RunFrame(0.1);
    // From 350 to 20 it is 30 degrees upwards, and half of that gives 365, which is 5. Mixing the
    // plain numbers would give 185.
    EXPECT_NEAR(m_Head->LocalAngles().z, 5, 1e-3); // the shorter way
    animator.SetLayerWeight(1, 1);
    RunFrame(0.1);
    EXPECT_NEAR(m_Head->LocalAngles().z, 20, 1e-3);
    animator.SetBool("Sit", false);
    RunFrame(0.1);
    // Rest has no curve for the head, so it returns to the angle it had before the animation.
    EXPECT_NEAR(m_Head->LocalAngles().z, 350, 1e-3);
    m_Head->SetLocalAngles({0, 0, 90}); // no longer animated
    RunFrame(0.1);
    EXPECT_NEAR(m_Head->LocalAngles().z, 90, 1e-3);
}

TEST_F(Animator_, ClipsAreBlendedByOneOrTwoParametersOrDrivenByOne) {
    // Line mixes the two clips around X: at 1, half-way between 0 and 2, x10 and x30 give 20.
    // Plane does the same with points: 0, 0.5 lies half-way between x0 and x30. Drive takes X as
    // the time in its clip. Values outside the range give the pose at its border.
    Animator& animator = Make(R"({ "parameters": { "X": "float", "Y": "float" }, "layers": [ { "states": {
        "Line":  { "blend": "X", "clips": [[-1, "x0"], [0, "x10"], [2, "x30"]] },
        "Plane": { "blend": ["X", "Y"], "clips": [[0, 0, "x0"], [1, 0, "x10"], [0, 1, "x30"]] },
        "Drive": { "clip": "slide", "time": "X" } } } ] })");
    struct Case {
        const char* state;
        float x, y, arm;
    };
    for (auto [state, x, y, arm] : {Case{"Line", -5, 0, 0},
                                    {"Line", -0.5f, 0, 5},
                                    {"Line", 0, 0, 10},
                                    {"Line", 1, 0, 20},
                                    {"Line", 9, 0, 30},
                                    {"Plane", 0, 0, 0},
                                    {"Plane", 0.5f, 0, 5},
                                    {"Plane", 0, 0.5f, 15},
                                    {"Plane", 2, 0, 10},
                                    {"Drive", 0.3f, 0, 3},
                                    {"Drive", 7, 0, 10}}) {
        animator.SetFloat("X", x);
        animator.SetFloat("Y", y);
        animator.Play(state);
        // Applies the pose without letting time pass, so the numbers depend on the parameters
        // alone.
        animator.Update(0);
        EXPECT_NEAR(X(), arm, 1e-4) << state << " " << x << " " << y;
    }
}

// The trigger leads to Shake from any state, even from Shake itself. Shake takes 1 second, Calm
// only half a second because of its speed, and then Idle returns. Calm has no behaviour and leaves
// no trace in the calls.
constexpr const char* Chain = R"({
    "parameters": { "Shake": "trigger" },
    "layers": [ {
      "states": { "Idle":  { "clip": "x0", "behaviours": [{ "$type": "StateScribe", "m_Note": "idle" }] },
                  "Shake": { "clip": "slide", "behaviours": [{ "$type": "StateScribe", "m_Note": "shake" }] },
                  "Calm":  { "clip": "x20", "speed": 2 } },
      "transitions": [ { "to": "Shake", "when": "Shake", "fade": 0 },
                       { "from": "Shake", "to": "Calm", "after": 1, "fade": 0 },
                       { "from": "Calm", "to": "Idle", "after": 1, "fade": 0 } ] } ] })";

TEST_F(Animator_, ATriggerIsConsumedOnceAndBehavioursAreNotifiedOfEnterAndExit) {
    Animator& animator = Make(Chain);
    animator.SetTrigger("Shake");
    EXPECT_FLOAT_EQ(animator.StateLength(0), 1);
    RunFrame(0.25);
    // Idle is entered and left although the trigger was set before the first frame. The whole 0.25
    // seconds then go to Shake, which moves the arm by 10 a second to 2.5.
    EXPECT_EQ(std::exchange(g_Calls, ""), "+idle1 -idle +shake1 ");
    EXPECT_FLOAT_EQ(X(), 2.5f);
    EXPECT_FALSE(animator.GetBool("Shake"));
    animator.SetTrigger("Shake"); // restarts
    RunFrame(0.25);
    EXPECT_EQ(std::exchange(g_Calls, ""), "-shake +shake2 ");
    EXPECT_FLOAT_EQ(X(), 2.5f);
    // Shake is now 1.25 seconds past its restart, so Calm has played for 0.25. The two frames
    // after that reach 1.75, beyond Calm's end at 1.5.
    for (int i = 0; i < 4; i++) RunFrame(0.25);
    EXPECT_FLOAT_EQ(X(), 20);
    for (int i = 0; i < 2; i++) RunFrame(0.25);
    EXPECT_EQ(std::exchange(g_Calls, ""), "-shake +idle2 ");

    Animator& other = World::Copy(animator);
    RunFrame(0.01);
    // The copy starts in Idle with a count of its own, while the original stays where it is and
    // adds nothing.
    EXPECT_EQ(std::exchange(g_Calls, ""), "+idle1 ");
    EXPECT_TRUE(other.Alive());
}

TEST_F(Animator_, AWholeChainOfStatesPassesInOneFrame) {
    Animator& animator = Make(Chain);
    // 0.016 seconds become 16, far more than the 1.5 that Shake and Calm take together. Time left
    // over in one state must carry on into the next.
    animator.m_Speed = 1000;
    animator.SetTrigger("Shake");
    RunFrame(0.016);
    EXPECT_EQ(g_Calls, "+idle1 -idle +shake1 -shake +idle2 ");
    EXPECT_FLOAT_EQ(X(), 0);
}

TEST_F(Animator_, AStateBehaviourMayReplaceTheController) {
    Animator& animator = Make(Chain);
    auto other = AnimatorController::Read(Json(Poses).Root());
    // Replaces the controller in the middle of an update that is still working through the old
    // one's states. Chain has no Index, so the set is ignored and the value reads 0.
    g_OnEnter = [&other](Animator& entered) {
        entered.m_Controller = other.get();
        entered.SetInt("Index", 1); // still the old controller's parameters
        EXPECT_EQ(entered.GetInt("Index"), 0);
    };
    RunFrame(0.1);
    // The function refers to a local variable and must not be called after this test.
    g_OnEnter = nullptr;
    RunFrame(0.1);
    EXPECT_FLOAT_EQ(X(), 10);
    // The new controller starts with its own default, not with the 1 set too early.
    EXPECT_EQ(animator.GetInt("Index"), 3);
}

TEST_F(Animator_, KeepsItsStateAndAcceptsChangesWhileDisabled) {
    Animator& animator = Make(Chain);
    animator.Play("Shake");
    RunFrame(0.25);
    animator.SetEnabled(false);
    // Is stored while disabled but doesn't show yet: the arm stays at 2.5 for the next three
    // frames.
    animator.SetLayerWeight(0, 0.5f);
    for (int i = 0; i < 3; i++) RunFrame(0.25);
    EXPECT_FLOAT_EQ(X(), 2.5f);
    animator.SetEnabled(true);
    // The clip goes on from 0.25 to 0.5 seconds, where it gives 5, as if the frames between had
    // not been.
    RunFrame(0.25);
    EXPECT_FLOAT_EQ(X(), 0); // half-way from -5 to 5
    EXPECT_FLOAT_EQ(animator.LayerWeight(0), 0.5f);
}

TEST_F(Animator_, UnknownNamesAreIgnoredWithOneWarning) {
    Animator& animator = Make(Poses);
    for (int i = 0; i < 3; i++) animator.SetBool("Fly", true);
    EXPECT_FALSE(animator.GetBool("Fly"));
    // The warning comes once for the name and not with each call, which could otherwise repeat in
    // every frame.
    EXPECT_EQ(m_Console.Count("figure has no parameter Fly", Severity::Warning), 1);
    // There is no layer 7, so the weight isn't kept and reads as 0.
    animator.SetLayerWeight(7, 1);
    EXPECT_EQ(animator.LayerWeight(7), 0);
    EXPECT_EQ(animator.GetInt(AnimatorName("Index").Id()), 3);
}

TEST_F(Animator_, FileErrorsAreReported) {
    struct Case {
        const char *text, *fault;
    };
    // Each text has one fault, and the message must name it. The folder is open, so "gone" fails
    // as a missing clip while x0 is found.
    for (auto [text, fault] :
         {Case{R"({ "layers": [{ "states": { "A": "gone" } }] })", "no clip \"gone\""},
          {R"({ "layers": [{ "states": { "A": {} }, "transitions": [{ "to": "B", "after": 1 }] }] })",
           "no state \"B\""},
          {R"({ "layers": [{ "states": { "A": {} }, "transitions": [{ "to": "A", "when": "Power >" }] }] })",
           "expected \"Name\""},
          {R"({ "layers": [{ "states": { "A": { "clips": [[0, "x0"]] } } }] })", "need a \"blend\""},
          {R"({ "parameters": { "P": "text" } })", "expected \"float\""}}) {
        Resources::Open({m_Folder});
        try {
            AnimatorController::Read(Json(text).Root());
            // Is reached only if the faulty text was accepted without an exception.
            ADD_FAILURE() << text;
        } catch (const FormatError& error) {
            EXPECT_NE(std::string(error.what()).find(fault), std::string::npos) << error.what();
        }
    }
}

} // namespace engine
