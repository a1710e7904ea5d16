/*
 * Gives interface tests a screen, a canvas and simulated fingers. Each finger action is queued and
 * then handled in a frame of its own, so its effect is complete when the call returns. Points are
 * in screen pixels, which are also the positions of objects on the canvas.
 */
#pragma once

#include "engine/drawing/drawing.h"
#include "engine/interface/canvas.h"
#include "engine/interface/interface.h"
#include "engine/interface/rectangle.h"
#include "engine/interface/sprite_graphic.h"
#include "engine/objects/world.h"
#include "engine/touch/touches.h"
#include "engine/window/screen.h"

#include <gtest/gtest.h>

namespace engine {

// A screen of 1280 by 720 pixels, 6.4 to the millimetre, with an empty canvas over it.
class InterfaceTest : public testing::Test {
protected:
    void SetUp() override {
        Screen::SetSize(1280, 720);
        m_Canvas = &World::Create("Canvas").Add<Canvas>();
    }
    void TearDown() override {
        // World, touches and interface are global, so each is emptied for the next test.
        World::Clear();
        Touches::Clear();
        Interface::Clear();
    }

    // Creates a plain area centred at this screen point.
    static SceneObject& Make(const char* name, SceneObject& parent, Vector2 middle, Vector2 size) {
        SceneObject& object = World::Create(name, &parent);
        object.Add<SpriteGraphic>();
        object.SetPosition({middle, 0});
        // The rectangle is there because the graphic was added before.
        object.Get<Rectangle>()->SetSizeDelta(size);
        return object;
    }
    SceneObject& Make(const char* name, Vector2 middle, Vector2 size = {100, 100}) {
        return Make(name, m_Canvas->Host(), middle, size);
    }
    static void Resize(int width, int height) {
        Screen::SetSize(width, height);
        Interface::Arrange();
    }

    static void Frame() {
        // The touches must be gathered into the frame before the interface can hand them out.
        Touches::TakeFrame();
        Interface::TakeTouches();
    }
    static void Down(int finger, Vector2 at) { Touches::Down(finger, at), Frame(); }
    static void Move(int finger, Vector2 at) { Touches::Move(finger, at), Frame(); }
    static void Up(int finger) { Touches::Up(finger), Frame(); }
    // The additional frame lets the interface see a state without the finger before the next tap.
    static void Tap(Vector2 at) { Down(0, at), Up(0), Frame(); }

    Ref<Canvas> m_Canvas;
};

} // namespace engine
