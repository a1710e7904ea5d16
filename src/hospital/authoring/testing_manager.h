#pragma once

#include "library/core/advanced_scene_behaviour.h"

#include <vector>

namespace game {
class ObjectBase;
} // namespace game

namespace hospital {

// Lets a tester set the expression and health of the object that was dragged last, from the keyboard. The keys are
// listed in tools/workshop/README.md. Keep it out of the game's own scenes.
class TestingManager final : public AdvancedSceneBehaviour {
public:
    void FrameStep() override;

private:
    void RememberDraggedObject();

    std::vector<Ref<ObjectBase>> m_LastTouchedObject;
};

} // namespace hospital
