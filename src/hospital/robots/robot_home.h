#pragma once

#include "game/characters/seats/character_seats.h"

namespace game {
class Character;
}

namespace hospital {

class RobotBehaviourModel;

// The spot that an automatic walker goes to.
class AutomaticsHome : public InteractableObject {
public:
    virtual bool IsInFloor(int floor) const { return floor == m_Floor; }
    Vector3 GetHomePosition() const { return m_Home->Position(); }
    void Fields(FieldList&) override;

protected:
    Ref<SceneObject> m_Home;
    int32_t m_Floor = 0;
};

// A treatment chair. It calls its robot when a patient sits down, and stops the robot's walk when the patient leaves.
class OperationChairSH : public CharacterSnapperHolder {
public:
    void PostLoad() override;
    void SnapSilent(Snapper& snapper) override;
    void Release(Snapper& snapper) override;
    void FindBot();
    // Returns true during the snapper's Release, when it may still be a child of the seat.
    bool IsLeaving(const Snapper& snapper) const { return m_Leaving.Get() == &snapper; }
    void Fields(FieldList&) override;

private:
    std::string m_BotName; // the robot's template
    Ref<RobotBehaviourModel> m_Robot;
    Ref<Snapper> m_Leaving;
    bool m_Loading = false;
};

class BloodChairSH final : public OperationChairSH {};
class VaccinationChairSH final : public OperationChairSH {};

// A robot's place beside its chair. The robot finds it by the name of its StaticObject.
class RobotHome final : public AutomaticsHome {
public:
    // Returns the seated patient, or null.
    Character* GetCharacter() const;
    bool GetFlip() const { return m_Flip; }
    void Fields(FieldList&) override;

private:
    Ref<OperationChairSH> m_OperationChair;
    bool m_Flip = false; // the robot's facing on arrival
};

} // namespace hospital
