#include "hospital/authoring/bezier_curve.h"

#include "engine/objects/component_class.h"
#include "library/core/log.h"

namespace hospital {

FIELDS(BezierCurve, AdvancedSceneBehaviour, NonEmpty(obj), NonEmpty(lineRenderer), NonEmpty(endPoint), positionCount,
       midPointFactor, midPointOffset, _go, loop, NonNegative(speed), speedOverLifetime)
OPERATIONS(BezierCurve, AdvancedSceneBehaviour, Go, Move)

static constexpr float ArrivalDistance = 0.01f;
static constexpr float DegreesPerFrame = -1;

static Vector2 LocalPlace(const SceneObject& object) { return {object.LocalPosition().x, object.LocalPosition().y}; }

Vector2 BezierCurve::QuadBezier(float t, Vector2 p1, Vector2 p2, Vector2 p3) {
    return p1 * ((1 - t) * (1 - t)) + p2 * (2 * t * (1 - t)) + p3 * (t * t);
}

std::vector<Vector2> BezierCurve::Sample(Vector2 offset) const {
    Vector2 end = LocalPlace(*endPoint), control = end * midPointFactor + offset;
    int32_t last = std::max(positionCount, 2) - 1;
    std::vector<Vector2> points;
    for (int32_t i = 0; i <= last; i++)
        points.push_back(QuadBezier(static_cast<float>(i) / static_cast<float>(last), {}, control, end));
    return points;
}

void BezierCurve::DrawCurve(Vector2 offset) {
    std::vector<Vector3>& line = lineRenderer->m_Points;
    line.clear();
    for (Vector2 point : Sample(offset)) line.push_back({point.x, point.y, 0});
    std::ranges::reverse(line);
    line.front() = endPoint->LocalPosition();
}

void BezierCurve::Go() {
    output = Sample(midPointOffset);
    Restart();
    _go = true;
}

void BezierCurve::Restart() {
    obj->SetLocalPosition({});
    StartSegment(0);
}

void BezierCurve::StartSegment(size_t index) {
    ind = index;
    a = output[ind];
    b = output[ind + 1];
}

void BezierCurve::Move() {
    if (output.empty()) return;
    if (Distance(LocalPlace(*obj), b) > ArrivalDistance) {
        float progress = static_cast<float>(ind) / static_cast<float>(output.size() - 1);
        Vector2 next = MoveTowards(LocalPlace(*obj), b, speed * speedOverLifetime.Evaluate(progress));
        obj->SetLocalAngles(obj->LocalAngles() + Vector3(0, 0, DegreesPerFrame));
        obj->SetLocalPosition({next.x, next.y, 0});
    } else if (ind + 2 < output.size()) {
        StartSegment(ind + 1);
    }
    if (Distance(LocalPlace(*obj), LocalPlace(*endPoint)) >= ArrivalDistance) return;
    Log::Debug("Too close");
    if (loop)
        Restart();
    else
        _go = false;
}

void BezierCurve::FrameStep() {
    if (!_go) return;
    Move();
    DrawCurve(midPointOffset);
}

COMPONENTS(BezierCurve)

} // namespace hospital
