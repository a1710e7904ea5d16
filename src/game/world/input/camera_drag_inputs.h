#pragma once

#include "engine/basics/ordered.h"
#include "engine/maths/vectors.h"
#include "layers.h"

namespace game {

// The fingers that drag the camera rather than an object, each with its last world position.
class CameraDragInputsBase {
public:
    virtual ~CameraDragInputsBase() = default;
    virtual void ButtonHold(int index, Vector3 p);
    virtual void ButtonDown(int /*index*/, Vector3 /*p*/) {}
    virtual void ButtonUp(int /*index*/) {}
    virtual void AllUp() {}
    virtual void Process() {}
    Vector3 GetAveragePosition() const;

protected:
    OrderedMap<int, Vector3> m_CameraDragPositions;
};

// Passes the fingers' centre to the camera's movers. Each change in the set of fingers ends one drag and begins
// another, so that a second finger doesn't make the camera jump.
class CameraDragInputs final : public CameraDragInputsBase {
public:
    void ButtonDown(int index, Vector3 p) override;
    void ButtonUp(int index) override;
    void AllUp() override;
    void Process() override;
};

} // namespace game
