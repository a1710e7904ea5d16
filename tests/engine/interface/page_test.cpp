/*
 * Loads the Page scene into a headless window, holds two of its buttons down and compares the
 * drawn picture with a stored one, once for a wide and once for a nearly square screen. Resources,
 * touches and interface state are static, so the fixture opens the content before each test and
 * clears all three afterwards.
 */
#include "engine/basics/console.h"
#include "engine/data/resources.h"
#include "engine/data/scene_load.h"
#include "engine/drawing/drawing_test_base.h"
#include "engine/interface/interface.h"
#include "engine/play/frame.h"
#include "engine/touch/touches.h"
#include "engine/window/window.h"
#include "folders.h"

namespace engine {

// A page that shows each element, on a small screen of any shape.
class Page : public DrawingTest {
protected:
    void SetUp() override { Resources::Open({TestsFolder() / "engine/interface/content"}); }
    void TearDown() override {
        DrawingTest::TearDown();
        Resources::Close();
        Touches::Clear();
        Interface::Clear();
    }
    // Compares the page, with two buttons pressed, to the reference image.
    static void ExpectPage(const char* picture, int width, int height) {
        // Starts recording before the window opens, so that errors during opening and loading
        // count too.
        ConsoleRecord console;
        Window::Open({.width = width, .height = height, .headless = true});
        // Loading advances with the frames, and the buttons can be found by name only once it is
        // done.
        auto load = SceneLoads::Start("Page");
        while (!load->Done()) RunFrame(1.0 / 60);
        Press(0, "Lower left");
        Press(1, "Later");
        ExpectPicture(picture);
        EXPECT_EQ(console.Errors(), 0);
    }
    static void Press(int finger, const char* button) {
        Touches::Down(finger, Interface::ScreenPoint(*World::FindByName(button)).value());
    }
};

TEST_F(Page, LooksTheSameOnAWideScreen) { ExpectPage("interface-wide", 400, 180); }
TEST_F(Page, LooksTheSameOnATallScreen) { ExpectPage("interface-tall", 256, 192); }

} // namespace engine
