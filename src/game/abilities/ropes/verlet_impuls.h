#pragma once

#include "engine/maths/vectors.h"
#include "engine/objects/component.h"
#include "layers.h"

namespace game {

// Pushes the VerletAtom on its host, like a gust of wind. Triggered by wired calls and clips.
class VerletImpuls final : public Component {
public:
    Vector2 m_Direction; // the displacement per physics step at full strength

    void DoImpuls() { m_Impuls = 1; }
    void SetTime(float t) { m_Time = t; }
    void PhysicsStep() override;
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    float m_Time = 0;   // seconds of full strength left; once they are used up, a push only fades
    float m_Impuls = 0; // the current strength
};

} // namespace game
