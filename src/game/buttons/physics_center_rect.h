#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace game {

// Keeps its object in the middle of the screen, across or up or both.
class PhysicsCenterRect final : public AdvancedSceneBehaviour {
public:
    void LateFrameStep() override { Refresh(); }
    void Refresh();
    void Fields(FieldList&) override;

private:
    bool m_X = false, m_Y = false;
};

} // namespace game
