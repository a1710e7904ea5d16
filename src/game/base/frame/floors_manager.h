#pragma once

#include "library/core/instance_scene_behaviour.h"

#include <vector>

namespace game {

// Decides which floors of the world are active: the one in view, those that a ride passes, all while the world is
// saved.
class FloorsManager final : public InstanceSceneBehaviour<FloorsManager> {
public:
    void CreationStep() override;

    // Activates that floor immediately, and deactivates the others half a second after the end of this frame.
    void EnableSingleFloor(int floor);
    // The same, but deactivates the others immediately, too.
    void EnableSingleFloorNow(int floor);
    void EnableAdditionalFloor(int floor);
    void EnableAllFloors(bool e);
    // Shows the two floors of a ride and all floors and pieces between them. Until HideMid nothing hides them, not even
    // the end of a save.
    void ShowMidByFloors(int prev, int next);
    void HideMid();
    const Refs<SceneObject>& GetFloorTransforms() const { return m_FloorTransforms; }
    void Fields(FieldList&) override;

private:
    size_t Limited(int floor) const;
    bool IsWanted(size_t floor) const;
    void Release(bool e);
    Routine ReleaseLater();

    Refs<SceneObject> m_FloorTransforms;          // by floor
    Refs<SceneObject> m_MidFloorTransforms;       // piece i lies between the floors i and i + 1
    std::vector<char> m_Target;                   // by floor: wanted active
    int m_LowestPassed = 0, m_HighestPassed = -1; // the floors of the current ride; an empty range without one
};

} // namespace game
