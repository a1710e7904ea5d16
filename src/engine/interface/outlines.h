#pragma once

#include "engine/maths/shapes.h"

namespace engine {

class DrawList;
class SceneObject;

// Draws helper lines for authors over the screen. The script command `outlines` shows them in the next `shot`.
class Outlines {
public:
    // Draws a line between two points of the world, or of the component's canvas if it is on one.
    void Line(Vector3 from, Vector3 to, Color color);
    // Draws the edges of an area given in the object's local space.
    void Frame(const SceneObject& space, const Rect& area, Color color);
    void Circle(Vector3 center, float radius, Color color);

    static void Show(bool show);
    // Calls every active `DrawsOutlines` component if outlines are shown.
    static void DrawIfShown(DrawList& list);

private:
    Outlines(DrawList& list, const SceneObject& host)
        : m_List(list)
        , m_Host(host) {}

    DrawList& m_List;
    const SceneObject& m_Host;
};

// For components that show authors what they are doing.
class DrawsOutlines {
public:
    virtual ~DrawsOutlines() = default;
    virtual void DrawOutlines(Outlines& outlines) const = 0;
};

} // namespace engine
