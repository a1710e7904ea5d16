#pragma once

#include "library/core/advanced_scene_behaviour.h"
#include "library/core/int2.h"

namespace game {

enum class PhysicsButtonOrent : int32_t { Left, Right, Center };
ENUM_NAMES(PhysicsButtonOrent, Left, Right, Center)

// Keeps its object at an edge of the screen while the camera moves and zooms.
class PhysicsButtonRect final : public AdvancedSceneBehaviour {
public:
    void CreationStep() override;
    void FirstFrameStep() override { Refresh(); }
    void LateFrameStep() override { Refresh(); }
    void Refresh();
    void CalcSampleVector();
    void Fields(FieldList&) override;

private:
    PhysicsButtonOrent m_LeftRightOrent = PhysicsButtonOrent::Left;
    bool m_Top = false; // else at the bottom
    Vector2 m_Distance; // from the edges, in units
    float m_InitialScale = 1;
    Vector3 m_InitialPosition, m_LastPosition;
    Vector2 m_SampleVector; // its screen corner, in pixels
    Int2 m_Screen;
};

} // namespace game
