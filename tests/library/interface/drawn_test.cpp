/*
 * Renders frames in a headless window and checks single pixels of the picture. SetUp makes the
 * camera and a sheet on a canvas, and each test adds a component to the sheet or an object to the
 * world. Colours are read through Pixel, which runs a frame first, so a change made just before
 * the call is already drawn. Outlines, world and window outlive a test, so TearDown resets them,
 * with the window last.
 */
#include "engine/drawing/camera.h"
#include "engine/drawing/image_texture.h"
#include "engine/drawing/take_picture.h"
#include "engine/ground/ground.h"
#include "engine/interface/canvas.h"
#include "engine/interface/rectangle.h"
#include "engine/interface/sprite_graphic.h"
#include "engine/interface/texture_graphic.h"
#include "engine/objects/world.h"
#include "engine/play/frame.h"
#include "engine/window/window.h"
#include "library/interface/buttons/sample_image.h"
#include "library/interface/buttons/ui_gradient_graphic.h"
#include "library/tweens/visuals/draw_poly_collider.h"

#include <gtest/gtest.h>

namespace library {

// A black screen of 100 by 100 pixels, whose middle is the world's origin, at 10 pixels a unit.
class Drawn : public testing::Test {
protected:
    void SetUp() override {
        Window::Open({.width = 100, .height = 100, .headless = true});
        SceneObject& camera = World::Create("Camera");
        camera.m_Tag = "MainCamera";
        camera.Add<Camera>().m_Background = {0, 0, 0, 1};
        m_Sheet = &World::Create("Sheet", &World::Create("Canvas").Add<Canvas>().Host());
        auto& rectangle = m_Sheet->Add<Rectangle>();
        // Anchors in opposite corners and a size delta of zero make the sheet exactly as large as
        // its parent.
        rectangle.SetAnchorMin({0, 0});
        rectangle.SetAnchorMax({1, 1});
        rectangle.SetSizeDelta({});
    }
    void TearDown() override {
        Outlines::Show(false);
        World::Clear();
        Window::Close();
    }
    // `y` counts from the top.
    static Color32 Pixel(int x, int y) {
        RunFrame(0.02);
        return TakePicture().At(x, y);
    }

    SceneObject* m_Sheet = nullptr;
};

TEST_F(Drawn, AGradientsWeightMovesItsMiddle) {
    auto& gradient = m_Sheet->Add<UIGradientGraphic>(); // white above, black below
    EXPECT_NEAR(Pixel(50, 0).r, 255, 4);
    EXPECT_NEAR(Pixel(50, 99).r, 0, 4);
    // The middle is near 255 times the weight: 0.25 gives about 64 and 0.75 about 191, both within
    // the tolerance of 4.
    for (auto [weight, middle] : {std::pair{0.5f, 128}, {0.25f, 65}, {0.75f, 190}}) {
        gradient.topWeight = weight;
        EXPECT_NEAR(Pixel(50, 50).r, middle, 4) << weight;
    }
}

TEST_F(Drawn, ATextureFillsItsRectangleUpright) {
    Image image(8, 8, {0, 0, 255, 255});
    // The first 32 of the 64 pixels are four rows of eight, so row 0 of an image is its top.
    std::fill_n(image.pixels.begin(), 32, Color32{255, 0, 0, 255}); // the upper half
    ImageTexture texture(image);
    m_Sheet->Add<TextureGraphic>().m_Texture = &texture;
    EXPECT_EQ(Pixel(10, 20).r, 255);
    EXPECT_EQ(Pixel(90, 80).b, 255);
}

TEST_F(Drawn, ASampleImageIsHiddenInPlay) {
    m_Sheet->Add<SpriteGraphic>();
    EXPECT_EQ(Pixel(50, 50).r, 255);
    m_Sheet->Add<SampleImage>();
    EXPECT_EQ(Pixel(50, 50).r, 0);
}

TEST_F(Drawn, ACollidersEdgesShowOnlyWithOutlines) {
    SceneObject& ground = World::Create("Ground");
    ground.SetPosition({1, 0});
    // In pixels the corners are (60, 50), (90, 50) and (60, 20), since world y points up and
    // picture y down. (75, 50) is on the lower edge, (60, 35) on the edge from the last point back
    // to the first, and (68, 42) inside.
    ground.Add<PolygonCollider>().m_Points = {{0, 0}, {3, 0}, {0, 3}};
    ground.Add<DrawPolyCollider>();
    EXPECT_EQ(Pixel(75, 50).r, 0);
    Outlines::Show(true);
    EXPECT_EQ(Pixel(75, 50).r, 255);
    EXPECT_EQ(Pixel(60, 35).r, 255) << "the closing edge";
    EXPECT_EQ(Pixel(68, 42).r, 0) << "inside";
}

} // namespace library
