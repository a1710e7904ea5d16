/*
 * Loads a whole scene in a headless window, plays it, presses its button through a simulated touch
 * and compares the picture with a reference image. The setup clears touches and interface and
 * seeds the random numbers before loading, because state left by another test would change the
 * picture.
 */
#include "engine/basics/console.h"
#include "engine/data/resources.h"
#include "engine/data/scene_load.h"
#include "engine/drawing/drawing_test_base.h"
#include "engine/interface/interface.h"
#include "engine/maths/random.h"
#include "engine/play/frame.h"
#include "engine/touch/touches.h"
#include "engine/window/window.h"
#include "folders.h"
#include "frames.h"

namespace engine {

// A scene of the game's pictures that shows the engine's drawing, animation and buttons together.
class Showroom : public DrawingTest {
protected:
    void SetUp() override {
        Resources::Open({ContentFolder(), TestsFolder() / "engine/showroom"});
        Window::Open({.width = 640, .height = 360, .headless = true});
        Touches::Clear();
        Interface::Clear();
        Random::Game().Seed(1);
        // Loading advances with the frames, so they have to run until it is done.
        auto load = SceneLoads::Start("Showroom");
        while (!load->Done()) RunFrame(1.0 / 60);
    }
    void TearDown() override {
        DrawingTest::TearDown();
        Resources::Close();
    }
};

TEST_F(Showroom, MatchesTheReferenceImageAndItsButtonMakesTheBallHop) {
    ConsoleRecord console;
    Frames(120);
    // The finger goes down and up before the next frame runs, so the press must be noticed even
    // though it lasts no frame.
    Touches::Down(0, Interface::ScreenPoint(*World::FindByName("Play")).value());
    Touches::Up(0);
    Frames(15);
    ExpectPicture("showroom");
    EXPECT_EQ(console.Errors(), 0);
}

} // namespace engine
