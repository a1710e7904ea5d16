/*
 * Routes a frame's touches and wheel turns to the elements, arranges the layouts and draws the
 * canvases. `TakeTouches` hands each touch to the `Finger` with its index, which notifies the
 * handlers and sets the selection. The fingers, the selection and the hammering are global state
 * that lasts from frame to frame until `Clear`.
 */
#include "engine/interface/interface.h"

#include "engine/basics/registration.h"
#include "engine/basics/time.h"
#include "engine/drawing/drawing.h"
#include "engine/interface/canvas.h"
#include "engine/interface/canvas_renderer.h"
#include "engine/interface/element_search.h"
#include "engine/interface/finger.h"
#include "engine/interface/layout.h"
#include "engine/interface/outlines.h"
#include "engine/interface/rectangle.h"
#include "engine/interface/scroll_view.h"
#include "engine/objects/scene_object.h"
#include "engine/touch/touches.h"
#include "engine/window/screen.h"

#include <array>

namespace engine {

namespace {

constexpr double HammerSeconds = 0.6;   // the longest pause between two touches of one hammering
constexpr float HammerMillimetres = 15; // how far apart they may be

// The touches that follow one that has changed the screen, at the same place.
struct Hammering {
    Vector2 place; // pixels
    double end = 0;
    std::array<bool, Touches::MaxFingers> fingers{}; // those that belong to it

    // Membership is decided when a finger goes down and kept until it goes down again. Each touch
    // that belongs extends the end: after a claim at 10.0 s, a touch at 10.5 s moves it from 10.6
    // to 11.1 s, so another at 11.0 s belongs too.
    void Take(const Touch& touch) {
        bool& belongs = fingers[static_cast<size_t>(touch.finger)];
        if (touch.phase == TouchPhase::Began) {
            bool isNear = Distance(touch.position, place) <= HammerMillimetres * Screen::PixelsPerMillimetre();
            belongs = isNear && Time::Unscaled() < end;
        }
        if (belongs) end = Time::Unscaled() + HammerSeconds;
    }
};

std::array<Finger, Touches::MaxFingers> g_Fingers;
Ref<SceneObject> g_Selected;
Hammering g_Hammering;

} // namespace

static void DrawScreen(DrawList& list) {
    for (const Canvas* canvas : Canvas::Shown())
        if (!canvas->m_Camera) DrawCanvas(*canvas, list);
    // Comes last, so that the outlines lie on top of the canvases.
    Outlines::DrawIfShown(list);
}

static void AddCanvasPass() { Drawing::AddScreenPass(DrawScreen); }
AT_REGISTRATION(AddCanvasPass)

bool Interface::Holds(int finger) { return g_Fingers.at(static_cast<size_t>(finger)).Holds(); }
bool Interface::IsOverElement(int finger) { return g_Fingers.at(static_cast<size_t>(finger)).IsOverElement(); }
SceneObject* Interface::Selected() { return g_Selected.Get(); }
void Interface::Select(Ref<SceneObject> element) { g_Selected = element; }

bool Interface::ClaimScreenChange(int finger) {
    auto index = static_cast<size_t>(finger);
    if (g_Hammering.fingers.at(index)) return false;
    // Where the finger went down, not where it is now, since later touches are compared by where
    // they begin.
    g_Hammering.place = g_Fingers[index].Start();
    g_Hammering.end = Time::Unscaled() + HammerSeconds;
    return true;
}

std::optional<Vector2> Interface::ScreenPoint(const SceneObject& element) {
    const Canvas* canvas = Canvas::Above(element);
    const Rectangle* rectangle = element.Get<Rectangle>();
    // Only the centre is tested below, so an element that is partly visible gives nullopt if its
    // centre is off the screen.
    if (!canvas || !canvas->IsOnScreen() || !rectangle || !element.Active()) return {};
    Vector2 point = canvas->ToScreen(element.WorldPoint(rectangle->Area().Center())), screen = Screen::Size();
    return Rect{0, 0, screen.x, screen.y}.Contains(point) ? std::optional(point) : std::nullopt;
}

void Interface::TakeTouches() {
    // Waits until the next frame's start, so that `Holds` stays true throughout the frame of the
    // lift.
    for (Finger& finger : g_Fingers) finger.ForgetIfLifted();
    for (const Touch& touch : Touches::Now()) {
        // Must come before the finger's own `Take`, whose handlers may call `ClaimScreenChange`
        // and need to know whether this touch belongs.
        g_Hammering.Take(touch);
        g_Fingers[static_cast<size_t>(touch.finger)].Take(touch);
    }
    for (const WheelTurn& turn : Touches::Wheel())
        if (SceneObject* target = NearestWith<TakesWheel>(ElementAt(turn.position)))
            Notify<TakesWheel>(*target, [&turn](TakesWheel& handler) { handler.OnWheel(turn.notches); });
}

// Fits the canvases to the screen and their cameras first, because layouts depend on their size.
void Interface::Arrange() {
    Canvas::FitAll();
    Layout::RebuildMarked();
    ScrollView::SettleAll();
}

// Drops the state without notifying anyone: pressed or dragged objects get no OnUp or OnEndDrag.
void Interface::Clear() {
    g_Fingers = {};
    g_Hammering = {};
    g_Selected = nullptr;
}

} // namespace engine
