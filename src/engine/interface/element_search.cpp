/*
 * Finds the object that a touch at a screen point should reach. ElementAt tries the shown canvases
 * from top to bottom and stops at the first result. Each search walks one canvas from bottom to
 * top, remembering the last element under the point and the closest clickable one beside it, and
 * Found then chooses between the two.
 */
#include "engine/interface/element_search.h"

#include "engine/interface/canvas.h"
#include "engine/interface/canvas_walk.h"
#include "engine/interface/graphic.h"
#include "engine/interface/pointer.h"
#include "engine/window/screen.h"

namespace engine {

namespace {

constexpr float MinTouchSize = 10; // physical millimetres

// Grows around the centre, and only where a side is too short: 40 x 10 with a least of 25 becomes
// 40 x 25.
Rect Grown(const Rect& area, float least) {
    Vector2 size(std::max(area.width, least), std::max(area.height, least)), corner = area.Center() - size / 2;
    return {corner.x, corner.y, size.x, size.y};
}

float DistanceTo(const Rect& area, Vector2 point) {
    Vector2 min = area.Min(), max = area.Max();
    return Distance(point, {std::clamp(point.x, min.x, max.x), std::clamp(point.y, min.y, max.y)});
}

class ElementSearch final : public CanvasWalk {
public:
    // The minimum size becomes canvas units: at 5 pixels per millimetre and 2 pixels per unit, it
    // is 10 * 5 / 2 = 25. The walk runs last, when all members are initialised.
    ElementSearch(const Canvas& canvas, Vector2 pixels)
        : m_Point(canvas.FromScreen(pixels))
        , m_MinSize(MinTouchSize * Screen::PixelsPerMillimetre() / canvas.PixelsPerUnit()) {
        Over(canvas);
    }

    // A touch near a small button still hits it, unless it is on a neighbour rather than on the button's background.
    SceneObject* Found() const {
        if (!m_Beside) return m_On ? &m_On->Host() : nullptr;
        if (!m_On) return &m_Beside->Host();
        // If the element under the point also contains the middle of the button beside it, it
        // counts as that button's background and the button wins.
        Vector2 middle = m_On->Host().LocalPoint(Middle(*m_Beside)).XY();
        return m_On->Area().Contains(middle) ? &m_Beside->Host() : &m_On->Host();
    }

private:
    static Vector3 Middle(const Graphic& element) { return element.Host().WorldPoint(element.Area().Center()); }

    void VisitElement(const Graphic& element, const Groups& groups) override {
        if (m_Missed > 0 || !groups.takesTouches || !element.m_TakesTouches) return;
        SceneObject& object = element.Host();
        float scale = object.ToWorld().x.Length();
        Rect area = element.Area();
        // A zero scale would also cause a division by zero below.
        if (scale == 0 || area.width <= 0 || area.height <= 0) return;
        Vector2 point = object.LocalPoint(m_Point).XY();
        if (area.Contains(point)) {
            // Later visits are drawn on top, so each direct hit replaces the one before.
            m_On = &element;
            m_Beside = nullptr; // it is covered here
            return;
        }
        // Dividing by the scale gives local units: 25 at scale 0.5 is 50. Only elements with a
        // click handler, as found from their object, get this margin.
        if (!Grown(area, m_MinSize / scale).Contains(point) || !NearestWith<TakesClick>(&object)) return;
        // Back in canvas space, so that elements of different scales compare fairly.
        float distance = DistanceTo(area, point) * scale;
        if (m_Beside && distance >= m_Distance) return;
        m_Beside = &element;
        m_Distance = distance;
    }
    void BeginMask(const Rect& area) override {
        // After a miss, nested masks count too, even those that contain the point, so that the
        // matching EndMask calls reach 0 only when the outermost missed mask ends.
        if (m_Missed > 0 || !area.Contains(m_Point.XY())) m_Missed++;
    }
    void EndMask() override {
        if (m_Missed > 0) m_Missed--;
    }

    const Vector3 m_Point;
    const float m_MinSize; // in canvas space
    const Graphic* m_On = nullptr;
    const Graphic* m_Beside = nullptr;
    float m_Distance = 0; // to m_Beside, in canvas space
    int m_Missed = 0;     // mask nesting depth, from the outermost mask that misses the point
};

} // namespace

SceneObject* ElementAt(Vector2 pixels) {
    std::vector<Canvas*> canvases = Canvas::Shown();
    for (size_t i = canvases.size(); i-- > 0;)
        if (SceneObject* found = ElementSearch(*canvases[i], pixels).Found()) return found;
    return nullptr;
}

} // namespace engine
