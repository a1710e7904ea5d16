#pragma once

#include "game/abilities/actions/audio_loop_on_down.h"

namespace game {

// Plays a loop while the object is dragged, louder the faster it moves: wheels, a chair's legs.
class AudioWhileDragging : public AudioLoopOnDown {
public:
    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionStay(Vector3 mousePosition) override;
    // Called with the distance moved in this frame.
    virtual void Drag(Vector3 distance);
    void Fields(FieldList&) override;

private:
    float m_DistanceDiv = 10; // units a second at which it is loudest
    float m_VolumeMul = 2.5f; // more than 1: full volume comes sooner
    Vector3 m_LastPosition;
};

} // namespace game
