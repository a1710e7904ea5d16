#include "engine/interface/interface.h"

#include "engine/drawing/drawing.h"
#include "engine/drawing/screen.h"
#include "engine/interface/alpha_group.h"
#include "engine/interface/button.h"
#include "engine/interface/canvas.h"
#include "engine/interface/canvas_renderer.h"
#include "engine/interface/collider_touches.h"
#include "engine/interface/finger.h"
#include "engine/interface/label.h"
#include "engine/interface/mask.h"
#include "engine/interface/picture.h"
#include "engine/interface/press_trigger.h"
#include "engine/interface/rectangle.h"
#include "engine/interface/shadow.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/touch/touches.h"

#include <array>
#include <utility>

namespace engine {

static std::array<Finger, Touches::MostFingers> g_Fingers;
static Ref<SceneObject> g_Selected;

static void DrawScreen(DrawList& list) {
    for (const Canvas* canvas : Canvas::Shown())
        if (!canvas->m_Camera) DrawCanvas(*canvas, list);
}

void RegisterInterface() {
    Register<AlphaGroup, Button, Canvas, CanvasRenderer, ColliderTouches, Label, Mask, Picture, PressTrigger, Rectangle,
             Shadow>();
    static bool drawn = false; // tests register anew
    if (!std::exchange(drawn, true)) Drawing::AddScreenPass(DrawScreen);
}

bool Interface::Holds(int finger) { return g_Fingers.at(static_cast<size_t>(finger)).Holds(); }
bool Interface::IsOverElement(int finger) { return g_Fingers.at(static_cast<size_t>(finger)).IsOverElement(); }
SceneObject* Interface::Selected() { return g_Selected.Get(); }
void Interface::Select(Ref<SceneObject> element) { g_Selected = element; }

std::optional<Vector2> Interface::ScreenPoint(const SceneObject& element) {
    const Canvas* canvas = Canvas::Above(element);
    const Rectangle* rectangle = element.Get<Rectangle>();
    if (!canvas || !canvas->IsOnScreen() || !rectangle || !element.Active()) return {};
    Vector2 point = canvas->ToScreen(element.WorldPoint(rectangle->Area().Center())), screen = Screen::Size();
    return Rect{0, 0, screen.x, screen.y}.Contains(point) ? std::optional(point) : std::nullopt;
}

void Interface::TakeTouches() {
    for (Finger& finger : g_Fingers) finger.ForgetIfLifted();
    for (const Touch& touch : Touches::Now()) g_Fingers[static_cast<size_t>(touch.finger)].Take(touch);
}

// Canvases follow the screen and their cameras first: whatever arranges elements goes by their size.
void Interface::Arrange() { Canvas::FitAll(); }

void Interface::Clear() {
    g_Fingers = {};
    g_Selected = nullptr;
}

} // namespace engine
