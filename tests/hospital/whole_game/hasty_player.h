#pragma once

#include "engine/maths/random.h"
#include "game/world/physics/physics_body.h"
#include "hospital/running_hospital.h"

#include <map>

namespace hospital {

// The random player of the whole game. It brings things to people, and people to seats, machines, the elevator and the
// selection bar, and presses whatever can be pressed. It pauses, changes floors and leaves at any moment, also with
// fingers down.
class HastyPlayer : RunningHospital {
public:
    explicit HastyPlayer(uint64_t seed)
        : m_Random(seed) {}

    // Plays until that many more fingers have come down, or an error is logged. Ends in the hospital, with no finger
    // down.
    void Play(int touches);
    // Returns how often it did each kind of thing, such as "pause with a thing in hand" or "put into Bath".
    const std::map<std::string, int>& Tally() const { return m_Tally; }

private:
    void MakeMove();
    void CarryAnywhere();
    void FillHolder();
    void PutOnBodyPart();
    void DressOrFeed();
    void Treat();
    void Press();
    void UseBar();
    void Ride();
    void Interrupt(const std::string& how);

    // Each returns the finger, or nullopt if the object is null or the hospital has been left.
    std::optional<int> PutDownOn(SceneObject* object);
    std::optional<int> PutDownAt(Vector2 pixels);
    void Carry(SceneObject* thing, SceneObject* target);
    void Tap(SceneObject* object);
    void MaybeLift(int finger);

    bool OneIn(int count) { return m_Random.Between(0, count) == 0; }
    // Returns the host of a random active component that passes the test, or null.
    template <class T, class Test>
    SceneObject* Any(Test test);

    Random m_Random;
    int m_Touches = 0;
    std::map<std::string, int> m_Tally;
};

} // namespace hospital
