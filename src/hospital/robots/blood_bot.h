#pragma once

#include "game/abilities/holders/simple_holders.h"
#include "hospital/robots/robot_behaviour_model.h"
#include "hospital/robots/robot_placement_models.h"

namespace engine {
class SpriteRenderer;
}

namespace hospital {

class BloodBottle;

class BloodBot final : public TreatmentBot {};

// Fills an empty BloodBottle from the patient.
class BloodBotBehaviourModel final : public RobotBehaviourModel {
public:
    void OnActionStart() override;
    void OnActionEnd() override;

private:
    bool HasUsefulBottle() const override { return GetEmptyBottle(); }
    bool LooksServed() const override;
    BloodBottle* GetEmptyBottle() const;

    Ref<BloodBottle> m_Filling; // null unless a fill is running
};

// Takes the robot's bottle, and lights up while it has one.
class BloodBotSH final : public ExchangeableSnapperHolder {
public:
    void SnapSilent(Snapper& snapper) override;
    void PlayEffects(Snapper& snapper) override;
    void Release(Snapper& snapper) override;
    void SetColor(Color color);
    void Fields(FieldList&) override;

private:
    Ref<RobotBehaviourModel> m_Robot;
    Ref<SpriteRenderer> m_HandLightSprite;
    Color m_IdleColor, m_ActiveColor{1, 0, 0, 1};
};

} // namespace hospital
