#pragma once

#include "engine/drawing/line_renderer.h"
#include "engine/records/curve.h"
#include "library/core/advanced_scene_behaviour.h"

namespace hospital {

// For trying out a flight path: draws a quadratic curve from the local origin to `endPoint`, and moves `obj` along it.
class BezierCurve final : public AdvancedSceneBehaviour {
public:
    static Vector2 QuadBezier(float t, Vector2 p1, Vector2 p2, Vector2 p3);

    void DrawCurve(Vector2 offset);
    // Samples the path and starts `obj` from the origin.
    void Go();
    // Moves `obj` by one frame's step. Does nothing before `Go`.
    void Move();

    void FrameStep() override;
    void EditedStep() override { DrawCurve(midPointOffset); }
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    // Returns the points from the origin to the end point.
    std::vector<Vector2> Sample(Vector2 offset) const;
    void Restart();
    void StartSegment(size_t index);

    Ref<SceneObject> obj;
    Ref<LineRenderer> lineRenderer;
    Ref<SceneObject> endPoint;
    int32_t positionCount = 12;  // below 2 counts as 2
    float midPointFactor = 0.5f; // the control point is the end point times this, plus the offset
    Vector2 midPointOffset;
    bool _go = false, loop = false;
    float speed = 0;         // units a frame
    Curve speedOverLifetime; // a factor on `speed`, from 0 at the origin to 1 at the end point

    std::vector<Vector2> output; // the sampled path
    Vector2 a, b;                // the ends of the current segment
    size_t ind = 0;              // of `a` in `output`
};

} // namespace hospital
