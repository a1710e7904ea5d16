/*
 * Puts simulated fingers on elements and compares the events that arrive, in their exact order.
 * Each ear component appends to one shared string, and the tests take that string out after each
 * step, so an expectation covers only what happened since the last one. Besides the order of
 * events, the tests check which fingers the interface keeps for itself and which ones the world
 * receives.
 */
#include "engine/ground/ground.h"
#include "engine/interface/alpha_group.h"
#include "engine/interface/button.h"
#include "engine/interface/collider_touches.h"
#include "engine/interface/interface_fixture.h"
#include "engine/interface/mask.h"
#include "engine/interface/pointer.h"

namespace engine {

static std::string g_Calls;

// Each records its events as "name:event ".
template <class Handler>
class Ear : public Component, public Handler {
protected:
    void Note(const char* what) { g_Calls += Host().Name() + ":" + what + " "; }
};
class PressEar : public Ear<TakesPress> {
public:
    void OnDown(const Pointer&) override { Note("down"); }
    void OnUp(const Pointer&) override { Note("up"); }
};
class HoverEar : public Ear<TakesHover> {
public:
    void OnEnter(const Pointer&) override { Note("enter"); }
    void OnExit(const Pointer&) override { Note("exit"); }
};
class ClickEar : public Ear<TakesClick> {
public:
    void OnClick(const Pointer&) override { Note("click"); }
};
class DragEar : public Ear<TakesDrag> {
public:
    void OnPotentialDrag(const Pointer&) override { Note("maybe"); }
    void OnBeginDrag(const Pointer&) override { Note("begin"); }
    // Adds up the deltas, so that a test can tell whether the way before the drag began is
    // included.
    void OnDrag(const Pointer& pointer) override {
        Note("drag");
        m_Moved += pointer.delta;
    }
    void OnEndDrag(const Pointer&) override { Note("end"); }
    Vector2 m_Moved;
};

class Touch_ : public InterfaceTest {
protected:
    // The string outlives each test, so events left over from the one before are dropped here.
    void SetUp() override {
        InterfaceTest::SetUp();
        g_Calls.clear();
    }
    // Empties the string as it returns it, so a call also serves as the start of the next
    // measurement.
    static std::string Taken() { return std::exchange(g_Calls, {}); }
};

TEST_F(Touch_, ATapGoesToTheNearestObjectWithAHandler) {
    SceneObject& button = Make("button", {200, 200}, {200, 100});
    button.Add<ClickEar>(), button.Add<PressEar>(), button.Add<HoverEar>();
    // The sign lies on top and is hit first, but its only handler is disabled, so the search goes
    // on to its parent, the button.
    SceneObject& sign = Make("sign", button, {200, 200}, {50, 50});
    sign.Add<ClickEar>().SetEnabled(false);

    Down(0, {200, 200});
    EXPECT_EQ(Taken(), "button:enter button:down ");
    EXPECT_TRUE(Interface::IsOverElement(0));
    // A finger that rests sends nothing more.
    Frame();
    EXPECT_EQ(Taken(), "");
    Up(0);
    EXPECT_EQ(Taken(), "button:up button:click button:exit ");
    EXPECT_TRUE(Interface::Holds(0)) << "the world must not receive the end either";
    // The finger is released only by the next frame, so whoever asks during the frame of the lift
    // still finds it held.
    Frame();
    EXPECT_FALSE(Interface::Holds(0));
    EXPECT_FALSE(Interface::IsOverElement(0));
}

TEST_F(Touch_, AClickNeedsDownAndUpOnTheSameElement) {
    SceneObject& button = Make("button", {200, 200}, {200, 100});
    button.Add<ClickEar>(), button.Add<PressEar>();

    Down(0, {200, 200}), Move(0, {800, 200}), Move(0, {210, 200}), Up(0);
    EXPECT_EQ(Taken(), "button:down button:up button:click ") << "it came back";
    Down(0, {200, 200}), Move(0, {800, 200}), Up(0);
    EXPECT_EQ(Taken(), "button:down button:up ") << "it stayed away";
    // The button ends at x = 300. The finger lifts 20 pixels outside it but has moved only 25,
    // about 4 mm at 6.4 pixels per millimetre, so it still counts as a tap.
    Down(0, {295, 200}), Move(0, {320, 200}), Up(0);
    EXPECT_EQ(Taken(), "button:down button:up button:click ") << "a tap that slid off by 4 mm";
    Down(0, {800, 200}), Move(0, {200, 200});
    EXPECT_FALSE(Interface::Holds(0)) << "the world's finger stays the world's";
    Up(0);
    EXPECT_EQ(Taken(), "") << "it slid onto the button";
    Down(0, {200, 200});
    // A cancelled touch ends the press with an up but without a click, even though the finger is
    // still over the button.
    Touches::CancelAll(), Frame();
    EXPECT_EQ(Taken(), "button:down button:up ") << "the system ended it";
    Down(0, {200, 200});
    // The new window covers the button when the finger lifts. The button still gets its up, since
    // it had the down, but no click.
    Make("window", {200, 200}, {400, 400});
    Up(0);
    EXPECT_EQ(Taken(), "button:down button:up ") << "another finger opened a window over it";
}

TEST_F(Touch_, ADragThatAnotherObjectTakesEndsThePress) {
    SceneObject& list = Make("list", {400, 400}, {600, 600});
    auto& drag = list.Add<DragEar>();
    SceneObject& button = Make("button", list, {400, 400}, {200, 100});
    button.Add<ClickEar>(), button.Add<PressEar>();

    // 20 pixels are too little to begin a drag, 40 in the next step are enough.
    Down(0, {400, 400}), Move(0, {420, 400}), Up(0);
    EXPECT_EQ(Taken(), "button:down list:maybe button:up button:click ") << "a wobbling tap";
    Down(0, {400, 400}), Move(0, {440, 400}), Move(0, {450, 400}), Up(0);
    // The up comes before the list's begin, so the button is let go before the list starts to
    // move, and no click follows.
    EXPECT_EQ(Taken(), "button:down list:maybe button:up list:begin list:drag list:drag list:end ");
    // The first drag event carries the whole 40 pixels since the down, the second one 10 more.
    EXPECT_EQ(drag.m_Moved, Vector2(50, 0));

    // Now the pressed object takes the drag itself. Nothing is taken from it, so the press goes
    // on, and the click still comes, before the end of the drag.
    button.Add<DragEar>();
    Down(0, {400, 400}), Move(0, {440, 400}), Up(0);
    EXPECT_EQ(Taken(), "button:down button:maybe button:begin button:drag button:up button:click button:end ");
}

TEST_F(Touch_, FingersAreIndependent) {
    Make("palm rest", {200, 200}).Add<PressEar>();
    Make("button", {800, 200}).Add<ClickEar>();
    Down(3, {200, 200});
    // Lands on no element, so this finger belongs to the world and is not held.
    Down(4, {640, 600});
    Tap({800, 200});
    EXPECT_EQ(Taken(), "palm rest:down button:click ");
    EXPECT_TRUE(Interface::Holds(3));
    EXPECT_FALSE(Interface::Holds(4));
}

TEST_F(Touch_, TheTopmostElementThatTakesTouchesGetsThem) {
    // The two overlap from x = 250 to 400, so a tap at 300 hits both and the order decides.
    SceneObject& below = Make("below", {300, 300}, {200, 200});
    SceneObject& above = Make("above", {350, 300}, {200, 200});
    below.Add<ClickEar>(), above.Add<ClickEar>();
    Tap({300, 300});
    EXPECT_EQ(Taken(), "above:click ") << "the last sibling lies on top";
    above.MoveToFirst();
    Tap({300, 300});
    EXPECT_EQ(Taken(), "below:click ");
    below.Get<SpriteGraphic>()->m_TakesTouches = false;
    Tap({300, 300});
    EXPECT_EQ(Taken(), "above:click ") << "fingers pass through the other";
    above.SetActive(false);
    Tap({300, 300});
    EXPECT_EQ(Taken(), "");

    Canvas& over = World::Create("Over").Add<Canvas>();
    // A higher order puts the whole canvas in front, whatever the order of siblings on the other
    // one.
    over.m_Order = 1;
    above.SetActive(true);
    Make("window", over.Host(), {300, 300}, {50, 50}).Add<ClickEar>();
    Tap({300, 300});
    EXPECT_EQ(Taken(), "window:click ") << "a canvas of higher order";
}

TEST_F(Touch_, ACanvasInTheWorldIsTouchedThroughItsCamera) {
    SceneObject& eye = World::Create("Camera");
    // The camera stands away from the origin, so positions in the world and on the screen can't be
    // confused.
    eye.SetPosition({30, 40, -10});
    auto& camera = eye.Add<Camera>();
    Canvas& canvas = World::Create("Sign").Add<Canvas>();
    canvas.m_Camera = &camera;
    // Places the canvas in front of its camera now instead of with the next frame, before elements
    // are added.
    Interface::Arrange();
    SceneObject& bell = World::Create("bell", &canvas.Host());
    bell.Add<Rectangle>().SetAnchoredPosition({320, 180});
    bell.Add<SpriteGraphic>();
    bell.Add<ClickEar>();

    // The bell is 320, 180 from the centre of the screen at 640, 360.
    EXPECT_LT(Distance(Interface::ScreenPoint(bell).value(), {960, 540}), 0.01f);
    Tap({960, 540});
    EXPECT_EQ(Taken(), "bell:click ");
    camera.SetEnabled(false);
    Tap({960, 540});
    EXPECT_EQ(Taken(), "") << "nobody sees it";
}

TEST_F(Touch_, CollidersInTheWorldAreTouchedThroughTheirCamera) {
    SceneObject& eye = World::Create("Camera");
    eye.SetPosition({30, 40, -10});
    eye.Add<Camera>();
    SceneObject& house = World::Create("house");
    // Straight ahead of the camera, hence at the centre of the screen.
    house.SetPosition({30, 40, 0});
    house.Add<BoxCollider>().m_Size = {4, 2};
    house.Add<PressEar>(), house.Add<HoverEar>();
    Tap({640, 360});
    EXPECT_EQ(Taken(), "") << "nothing lets fingers reach them";

    eye.Add<ColliderTouches>();
    Down(0, {640, 360});
    // Unlike an element, a collider doesn't keep the finger from the world.
    EXPECT_FALSE(Interface::Holds(0) || Interface::IsOverElement(0)) << "the world receives it too";
    Move(0, {1200, 360}), Up(0);
    // The exit comes with the move and the up with the lift: whoever got the down gets the up,
    // wherever the finger is by then.
    EXPECT_EQ(Taken(), "house:enter house:down house:exit house:up ");
    Make("window", {640, 360});
    Tap({640, 360});
    EXPECT_EQ(Taken(), "") << "the interface is in front of it";
}

TEST_F(Touch_, TheLastPressedElementIsSelected) {
    SceneObject& button = Make("button", {200, 200});
    button.Add<ClickEar>();
    Make("picture", {400, 200});
    // The first point hits an element without a handler, the second one hits nothing. Both end the
    // selection as soon as the finger goes down.
    for (Vector2 elsewhere : {Vector2{400, 200}, {800, 600}}) {
        Tap({200, 200});
        EXPECT_EQ(Interface::Selected(), &button) << "also after the finger has gone";
        Down(1, elsewhere);
        EXPECT_EQ(Interface::Selected(), nullptr);
        Up(1);
    }
}

TEST_F(Touch_, MasksAndGroupsCanKeepTouchesFromElements) {
    SceneObject& view = Make("view", {300, 300}, {200, 200});
    view.Add<Mask>(), view.Add<ClickEar>();
    SceneObject& list = Make("list", view, {300, 300}, {600, 600});
    list.Add<ClickEar>();
    // The second tap hits the list, which reaches to x = 600, but lies outside the mask, which
    // ends at 400, so only one click arrives.
    Tap({300, 300}), Tap({500, 300});
    EXPECT_EQ(Taken(), "list:click ");
    // The group takes the list out of the search, and the touch falls through to the view behind
    // it.
    list.Add<AlphaGroup>().m_TakesTouches = false;
    Tap({300, 300});
    EXPECT_EQ(Taken(), "view:click ");
}

TEST_F(Touch_, AHandlerThatDestroysItsObjectLeavesTheFingerWithTheInterface) {
    SceneObject& object = Make("button", {200, 200});
    auto& button = object.Add<Button>();
    object.Add<PressEar>();
    // The tap destroys the object in the middle of its own click, while finger 1 still presses it.
    button.m_Clicked += [&object] { World::DestroyNow(&object); };
    Down(1, {200, 200});
    Tap({200, 200});
    // Finger 1 gets no further events but stays held, or the world would receive the end of a
    // touch whose start it never saw.
    EXPECT_TRUE(Interface::Holds(1));
    Up(1);
    EXPECT_EQ(Taken(), "button:down button:down button:up ");
}

TEST_F(Touch_, SmallButtonsAreAsLargeAsAFingerWhereNeighboursLeaveRoom) {
    // 10 mm are 64 pixels.
    Make("window", {400, 400}, {600, 400}).Add<ClickEar>();
    Make("small", {400, 400}, {20, 20}).Add<ClickEar>();
    Make("next", {430, 400}, {20, 20}).Add<ClickEar>();
    Make("picture", {400, 500}, {20, 20});
    struct Case {
        Vector2 at;
        const char* received;
    };
    // The small button reaches 32 pixels from its centre, so 372 hits it and 364 doesn't. An
    // element's own area comes first: 424 lies inside next. Between the two the nearer edge wins:
    // 413 is 3 pixels from small and 7 from next. The picture has no handler and isn't enlarged.
    const Case cases[] = {
        {{372, 400}, "small:click "}, {{364, 400}, "window:click "}, {{424, 400}, "next:click "},
        {{413, 400}, "small:click "}, {{417, 425}, "next:click "},   {{380, 500}, "window:click "},
    };
    for (const Case& c : cases) {
        Tap(c.at);
        EXPECT_EQ(Taken(), c.received) << c.at.x << ", " << c.at.y;
    }
    Screen::SetPixelsPerMillimetre(20);
    // 10 mm are now 200 pixels, so the button reaches from x = 300 to 500.
    Tap({310, 400});
    EXPECT_EQ(Taken(), "small:click ") << "on a finer screen";
    // The density is shared by the tests and must not stay at 20 for the next one.
    Screen::SetPixelsPerMillimetre(0);
}

} // namespace engine
