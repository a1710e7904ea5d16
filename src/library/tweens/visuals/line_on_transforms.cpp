/*
 * Turns the positions of a row of objects into a smooth curve and writes its points into a line
 * renderer. `Rebuild` reads the positions, stops if they have hardly moved, and otherwise has
 * `BuildPoints` replace the points.
 */
#include "library/tweens/visuals/line_on_transforms.h"

#include "engine/basics/errors.h"
#include "engine/objects/world.h"
#include "library/core/geometry/hermite.h"

namespace library {

FIELDS(CurveOnTransforms, AdvancedSceneBehaviour, m_Transforms, m_HermitePointsCount, m_Tension, m_Bias)
FIELDS(LineOnTransforms, CurveOnTransforms, m_HermitePointsIndividualCount, m_SegmentedZet, m_SegmentedFromFirstToLast,
       m_KeepZetZero, NonEmpty(m_LineRenderer), m_StaticLineAutoDestruct, m_AlwaysUpdate)

namespace {

// A squared distance, so about 0.007 units.
constexpr float MinSquaredMove = 5e-5f;

bool IsUnmoved(Vector3 now, Vector3 before) { return (now - before).SquaredLength() <= MinSquaredMove; }

} // namespace

void CurveOnTransforms::ReadInput() {
    m_Input.clear();
    for (const Ref<SceneObject>& object : m_Transforms) m_Input.push_back(object->Position());
}

Vector3 CurveOnTransforms::GetPreEndPosition() {
    ReadInput();
    if (m_Input.size() < 4) throw OutOfRangeError("a curve needs four objects");
    // The last piece of the curve starts at index size - 4, and this takes its middle.
    return Hermite::Hermite3D(m_Input, m_Input.size() - 4, 0.5f, m_Tension, m_Bias);
}

void LineOnTransforms::Rebuild() {
    ReadInput();
    // Compares with the positions last drawn, not those of the last call, so slow drift adds up
    // until it is redrawn.
    if (m_Input.size() < 2 || (!m_AlwaysUpdate && std::ranges::equal(m_Input, m_LastInput, IsUnmoved))) return;
    m_LineRenderer->m_InWorld = true;
    BuildPoints(m_LineRenderer->m_Points);
    m_LastInput = m_Input;
    if (m_StaticLineAutoDestruct) World::Destroy(this);
}

void LineOnTransforms::BuildPoints(std::vector<Vector3>& points) const {
    // Fewer than four objects give no segments, without wrapping below zero; only the closing
    // point is then added.
    size_t segments = std::max<size_t>(m_Input.size(), 3) - 3;
    bool stepped = m_SegmentedZet && m_SegmentedFromFirstToLast;
    float depth = m_KeepZetZero ? Host().Position().z : m_Input.front().z;
    // Spreads the depth in equal steps: from 0 to 6 over three segments, they lie at 0, 2 and 4.
    float step = stepped && !m_KeepZetZero && segments ? (m_Input.back().z - depth) / static_cast<float>(segments) : 0;
    points.clear();
    for (size_t j = 0; j < segments; j++, depth += step) {
        const auto& counts = m_HermitePointsIndividualCount;
        int32_t count = j < counts.size() ? counts[j] : m_HermitePointsCount;
        for (int32_t k = 0; k < count; k++) {
            // Stays below 1, because the next segment begins at that point.
            float mu = static_cast<float>(k) / static_cast<float>(count);
            Vector3 point = Hermite::Hermite3D(m_Input, j, mu, m_Tension, m_Bias);
            if (m_SegmentedZet) point.z = stepped ? depth : Lerp(m_Input[j].z, m_Input[j + 1].z, mu);
            points.push_back(point);
        }
    }
    // Closes the curve at the last object but one, since the last only shapes the bend. `Rebuild`
    // ensures that there are two.
    points.push_back(m_Input[m_Input.size() - 2]);
    if (m_KeepZetZero) points.back().z = depth;
}

COMPONENTS(LineOnTransforms)

} // namespace library
