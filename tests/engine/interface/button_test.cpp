/*
 * Checks what a button does with taps and how it looks under fingers. The fixture puts one button
 * on the canvas and counts its clicks through a subscriber. Taps take the same path as real
 * touches, from the touch queue through the interface to the button.
 */
#include "engine/basics/time.h"
#include "engine/drawing/image_texture.h"
#include "engine/interface/button.h"
#include "engine/interface/interface_fixture.h"

namespace engine {

class Door : public Component {
public:
    int m_Opened = 0;
    void Open() { m_Opened++; }
    void Operations(OperationList&) override;
};
OPERATIONS(Door, Component, Open)

class Button_ : public InterfaceTest {
protected:
    void SetUp() override {
        // Must come first, as it creates the canvas on which the button is placed.
        InterfaceTest::SetUp();
        m_Button = &Make("button", {200, 200}).Add<Button>();
        m_Button->m_Clicked += [this] { m_Clicks++; };
    }
    void TapFor(int times) {
        while (times-- > 0) Tap({200, 200});
    }
    Ref<Button> m_Button;
    int m_Clicks = 0;
};

TEST_F(Button_, NotifiesSubscribersAndMakesItsWiredCalls) {
    auto& door = World::Create("Door").Add<Door>();
    // The call is wired by the operation's name, which the macro above makes known for this class.
    m_Button->m_OnClick.m_Calls.push_back({.m_Target = &door, .m_Operation = "Open"});
    int late = 0;
    Action<> listener = [&late] { late++; };
    m_Button->m_Clicked += listener;
    TapFor(1);
    m_Button->m_Clicked -= listener;
    TapFor(2);
    // Of the four taps the last is ignored by both kinds of listeners, hence 3 clicks and 3
    // openings.
    m_Button->m_Interactable = false;
    TapFor(1);
    EXPECT_EQ(m_Clicks, 3);
    EXPECT_EQ(door.m_Opened, 3);
    EXPECT_EQ(late, 1);
}

TEST_F(Button_, AHammeringOnOneSpotChangesTheScreenOnce) {
    int next = 0, elsewhere = 0;
    auto add = [this](const char* name, Vector2 at, int& clicks) {
        auto& button = Make(name, at).Add<Button>();
        button.m_ChangesScreen = true;
        button.m_Clicked += [&clicks] { clicks++; };
    };
    m_Button->m_ChangesScreen = true;
    // The new button spans x from 170 to 270, so the remaining four taps at 200 land on it and
    // have to be ignored.
    m_Button->m_Clicked += [&] { add("next", {220, 200}, next); }; // covers the first one
    add("elsewhere", {600, 400}, elsewhere);
    // With the scale at 0 game time stands still, so the pause between taps must be measured in
    // real time.
    Time::SetScale(0); // the game is paused, the player isn't
    for (int hit = 0; hit < 5; hit++) {
        TapFor(1);
        Time::Advance(0.3);
    }
    EXPECT_EQ(m_Clicks, 1);
    EXPECT_EQ(next, 0);
    Tap({600, 400});
    EXPECT_EQ(elsewhere, 1);
    Time::Advance(0.3);
    Time::Advance(0.3);
    Time::SetScale(1);
    // By now 0.9 seconds have passed since the last hit on this spot, and the button accepts a
    // tap.
    TapFor(1);
    EXPECT_EQ(next, 1);
}

TEST_F(Button_, LooksPressedWhileAnyFingerPressesIt) {
    auto& picture = *m_Button->Get<SpriteGraphic>();
    // Without a pressed sprite the press shows as a tint, otherwise as the override sprite; the
    // loop below tries both.
    auto pressed = [&picture] { return picture.m_Tint != Color() || picture.m_OverrideSprite; };
    Sprite face(std::make_shared<ImageTexture>(Image(2, 2)), {0, 0, 2, 2}, {});
    for (Ref<Sprite> look : {Ref<Sprite>(), Ref<Sprite>(&face)}) {
        m_Button->m_PressedSprite = look;
        Down(0, {200, 200});
        EXPECT_EQ(picture.m_OverrideSprite, look);
        EXPECT_TRUE(pressed());
        Down(1, {210, 200}), Up(0);
        EXPECT_TRUE(pressed());
        Move(1, {400, 200});
        EXPECT_FALSE(pressed()) << "the finger slid off";
        Move(1, {210, 200});
        EXPECT_TRUE(pressed());
        // Finger 1 is still down here, so the look has to be reset by the deactivation itself.
        m_Button->Host().SetActive(false);
        m_Button->Host().SetActive(true);
        EXPECT_FALSE(pressed());
        Up(1);
    }
}

} // namespace engine
