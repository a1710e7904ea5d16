#include "engine/touch/touches.h"
#include "engine/window/screen.h"
#include "engine/window/window.h"

#include <SDL2/SDL.h>
#include <csignal>
#include <gtest/gtest.h>

namespace engine {

// Sends system events, and reads the input that the game receives.
class WindowEvents : public testing::Test {
protected:
    void SetUp() override {
        Touches::Clear();
        Window::Open({.width = 800, .height = 600, .headless = true});
        Window::TakeEvents();
    }
    void TearDown() override { Window::Close(); }

    static void Finger(Uint32 type, SDL_FingerID id, float x, float y) {
        SDL_Event event{.type = type};
        event.tfinger.fingerId = id;
        event.tfinger.x = x, event.tfinger.y = y;
        SDL_PushEvent(&event);
    }
    static void MouseButton(Uint32 type, int x, int y) {
        SDL_Event event{.type = type};
        event.button.button = SDL_BUTTON_LEFT;
        event.button.x = x, event.button.y = y;
        SDL_PushEvent(&event);
    }
    static void WindowChange(Uint8 what) {
        SDL_Event event{.type = SDL_WINDOWEVENT};
        event.window.event = what;
        SDL_PushEvent(&event);
    }
    static std::vector<Touch> Frame() {
        Window::TakeEvents();
        Touches::TakeFrame();
        return Touches::Now();
    }
};

TEST_F(WindowEvents, TheMouseIsFingerZeroInPixelsFromTheLowerLeft) {
    MouseButton(SDL_MOUSEBUTTONDOWN, 100, 50);
    auto touches = Frame();
    ASSERT_EQ(touches.size(), 1u);
    EXPECT_EQ(touches[0].finger, 0);
    EXPECT_EQ(touches[0].position, Vector2(100, 550));
    MouseButton(SDL_MOUSEBUTTONUP, 100, 50);
    EXPECT_EQ(Frame()[0].phase, TouchPhase::Ended);
}

TEST_F(WindowEvents, AFingerKeepsItsNumberWhileOthersComeAndGo) {
    Finger(SDL_FINGERDOWN, 77, 0.5f, 0.25f);
    Finger(SDL_FINGERDOWN, 78, 0, 1);
    EXPECT_EQ(Frame()[0].position, Vector2(400, 450));
    Finger(SDL_FINGERUP, 77, 0.5f, 0.25f);
    Finger(SDL_FINGERMOTION, 78, 1, 1);
    auto touches = Frame();
    EXPECT_EQ(touches[0].phase, TouchPhase::Ended);
    EXPECT_EQ(touches[1].finger, 1);
    EXPECT_EQ(touches[1].position, Vector2(800, 0));
    Finger(SDL_FINGERDOWN, 79, 0, 0);
    EXPECT_EQ(Frame()[0].finger, 0);
}

TEST_F(WindowEvents, FingersBeyondTenAreIgnoredUntilOneIsFree) {
    for (int id = 0; id < 12; id++) Finger(SDL_FINGERDOWN, id, 0, 0);
    EXPECT_EQ(Frame().size(), 10u);
    Finger(SDL_FINGERMOTION, 11, 1, 1);
    Finger(SDL_FINGERUP, 11, 1, 1);
    for (const Touch& touch : Frame()) EXPECT_EQ(touch.phase, TouchPhase::Resting);
}

TEST_F(WindowEvents, NoFingerStaysDownWhenTheWindowLosesThem) {
    Finger(SDL_FINGERDOWN, 5, 0, 0);
    Frame();
    WindowChange(SDL_WINDOWEVENT_FOCUS_LOST);
    EXPECT_EQ(Frame()[0].phase, TouchPhase::Cancelled);
    EXPECT_FALSE(Window::HasFocus());
    Finger(SDL_FINGERUP, 5, 0, 0);
    EXPECT_TRUE(Frame().empty());
    WindowChange(SDL_WINDOWEVENT_MINIMIZED);
    Frame();
    EXPECT_TRUE(Window::IsHidden());
    WindowChange(SDL_WINDOWEVENT_RESTORED);
    Frame();
    EXPECT_FALSE(Window::IsHidden());
}

TEST_F(WindowEvents, AResizeUpdatesTheScreenSize) {
    SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), 1000, 500);
    Frame();
    EXPECT_EQ(Screen::Size(), Vector2(1000, 500));
}

TEST_F(WindowEvents, AResizedOrUncoveredWindowIsPaintedOnce) {
    for (Uint8 change : {SDL_WINDOWEVENT_SIZE_CHANGED, SDL_WINDOWEVENT_EXPOSED}) {
        Window::TakeRepaint();
        WindowChange(change);
        Frame();
        EXPECT_TRUE(Window::TakeRepaint());
        EXPECT_FALSE(Window::TakeRepaint());
    }
}

TEST_F(WindowEvents, ATerminationSignalAsksToQuit) {
    EXPECT_FALSE(Window::QuitAsked());
    std::raise(SIGTERM);
    Window::TakeEvents();
    EXPECT_TRUE(Window::QuitAsked());
}

TEST_F(WindowEvents, ClosingTheTerminalAsksToQuit) {
    Window::Close();
    std::signal(SIGHUP, SIG_DFL); // the tests may run under nohup
    Window::Open({.headless = true});
    std::raise(SIGHUP);
    Window::TakeEvents();
    EXPECT_TRUE(Window::QuitAsked());
}

TEST_F(WindowEvents, F11SwitchesFullScreen) {
    for (bool expected : {true, false}) {
        SDL_Event event{.type = SDL_KEYDOWN};
        event.key.keysym.sym = SDLK_F11;
        SDL_PushEvent(&event);
        Frame();
        EXPECT_EQ((SDL_GetWindowFlags(SDL_GL_GetCurrentWindow()) & SDL_WINDOW_FULLSCREEN) != 0, expected);
    }
}

TEST_F(WindowEvents, EscapeIsBackAndLettersAreCapitals) {
    for (auto [pressed, key] : {std::pair{SDL_Keysym{.scancode = SDL_SCANCODE_ESCAPE}, Touches::BackKey},
                                {SDL_Keysym{.sym = SDLK_u}, 'U'},
                                {SDL_Keysym{.sym = SDLK_7}, '7'}}) {
        SDL_Event event{.type = SDL_KEYDOWN};
        event.key.keysym = pressed;
        SDL_PushEvent(&event);
        Frame();
        EXPECT_TRUE(Touches::KeyPressed(key)) << key;
    }
}

} // namespace engine
