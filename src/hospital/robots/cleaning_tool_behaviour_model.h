#pragma once

#include "game/abilities/ropes/verlet_behaviour_models.h"
#include "game/abilities/ropes/verlet_drag_placement_models.h"

namespace engine {
class ClipPlayer;
class Particles;
} // namespace engine
namespace game {
class BotBase;
}

namespace hospital {

// A robot's tool on a cord. The tool runs, and its robot works, for as long as the tool is dragged.
class CleaningToolBehaviourModel : public MoveBackTakeFormVerletDynamicBehaviourModel {
public:
    void CreationStep() override;
    void FirstFrameStep() override;
    void Use(bool value);
    void Fields(FieldList&) override;

protected:
    // Tells the robot whether this tool is in use.
    virtual void SetBotWorking(bool working);

    Ref<BotBase> m_Bot;

private:
    Ref<ClipPlayer> m_Animation; // may be null
    Refs<Particles> m_Particles;
    AudioPlayer m_WorkSoundPlayer; // a loop
};

// Calls CleaningToolBehaviourModel::Use when the drag begins and when it ends.
class CleaningToolDragPlacementModel final : public MoveBackTakeFormDragPlacementModel {
public:
    void Construct() override;
    void Destruct() override;

private:
    void Use(bool value);
};

} // namespace hospital
