#pragma once

#include "game/characters/mounts/hand_trigger.h"
#include "hospital/props/foldable_object.h"

namespace hospital {

// The reception's flip phone.
class Phone final : public SimpleFoldableObject {};

// Keeps the phone shut while it lies on the ground or a surface.
class PhoneBehaviourModel final : public StandardDynamicBehaviourModel {
public:
    PhoneBehaviourModel();
    Phone* GetPhone() const { return m_Phone.Get(); }
    void SetResting(bool resting) const;
    void Fields(FieldList&) override;

private:
    Ref<Phone> m_Phone;
};

using PhoneIdlePlacementModel = RestingLookPlacementModel<PhoneBehaviourModel>;
// Would shut the phone in a hand. PhoneBehaviourModel doesn't register it: a phone at an ear stays open.
using PhoneIdleAfterMountPlacementModel = RestingLookPlacementModel<PhoneBehaviourModel, PlacementModelBase>;

// A character who is given the phone holds it to the ear, and talks until it is taken away.
class PhoneArmsMount final : public ArmsUpMount {
public:
    bool IsFullyBusyHand() const override { return true; }
    void OnMountedSilent(CharacterTrigger& trigger) override;
    void OnUnMounted(CharacterTrigger& trigger) override;
};

} // namespace hospital
