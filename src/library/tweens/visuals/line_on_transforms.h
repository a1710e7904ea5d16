#pragma once

#include "engine/drawing/line_renderer.h"
#include "library/core/advanced_scene_behaviour.h"

namespace library {

// Base class of the lines that follow a smooth curve through objects. The curve runs from the second object to the last
// but one; the first and the last only bend it.
class CurveOnTransforms : public AdvancedSceneBehaviour {
public:
    Refs<SceneObject> m_Transforms;
    int32_t m_HermitePointsCount = 0; // pieces from one object to the next
    float m_Tension = 0, m_Bias = 0;

    // Returns the world position halfway between the last two objects on the curve. Needs four objects.
    Vector3 GetPreEndPosition();

    void Fields(FieldList&) override;

protected:
    void ReadInput();

    std::vector<Vector3> m_Input; // the objects' world positions
};

// Feeds the curve to a line renderer, in every frame in which one of the objects has moved: a cord.
class LineOnTransforms : public CurveOnTransforms {
public:
    std::vector<int32_t> m_HermitePointsIndividualCount; // replaces m_HermitePointsCount for the first segments
    bool m_SegmentedZet = false;                         // depth changes linearly, not along the curve
    bool m_SegmentedFromFirstToLast = false;             // with m_SegmentedZet: in one even step for each segment
    bool m_KeepZetZero = false;                          // those steps are 0, at the depth of its own object
    Ref<LineRenderer> m_LineRenderer;
    bool m_StaticLineAutoDestruct = false; // destroys this component after the first rebuild
    bool m_AlwaysUpdate = false;

    virtual void Rebuild();

    void LateFrameStep() override { Rebuild(); }
    void EditedStep() override { m_LastInput.clear(); }
    void Fields(FieldList&) override;

private:
    void BuildPoints(std::vector<Vector3>& points) const;

    std::vector<Vector3> m_LastInput; // as of the last rebuild
};

} // namespace library
