#include "hospital/props/phone.h"

#include "engine/objects/component_class.h"
#include "game/characters/body/character_animator.h"
#include "game/characters/face/character_emotions.h"
#include "game/world/objects/object_base.h"

namespace hospital {
namespace {

// Starts or ends the call of the character that the trigger belongs to, if the trigger is a hand.
void SetCalling(CharacterTrigger& trigger, bool calling) {
    auto* hand = dynamic_cast<CharacterTriggerHand*>(&trigger);
    ObjectBase* character = trigger.GetParentObject();
    if (!hand || !character) return;
    std::string pose = hand->IsRight() ? "PhoneRight" : "PhoneLeft";
    character->Run<CharacterAnimator>([&](CharacterAnimator& animator) {
        if (calling)
            animator.AddSecondAnimation(pose, 1);
        else
            animator.RemoveSecondAnimation(pose);
        animator.SetBoolParam(pose, calling);
    });
    character->Run<CharacterEmotionsBase>([calling](CharacterEmotionsBase& face) {
        face.Lock(false);
        if (calling)
            face.PlayEmotion(ExpressionType::Talk, CharacterEmotionsLoop::LoopIncludingSound);
        else
            face.PlayEmotion(ExpressionType::Null, CharacterEmotionsLoop::NoLoop);
        face.Lock(calling);
    });
}

} // namespace

FIELDS(PhoneBehaviourModel, StandardDynamicBehaviourModel, m_Phone)

PhoneBehaviourModel::PhoneBehaviourModel() { Add("IdleGround", Creates<PhoneIdlePlacementModel>()); }

void PhoneBehaviourModel::SetResting(bool resting) const {
    if (m_Phone) m_Phone->SetFoldered(resting);
}

void PhoneArmsMount::OnMountedSilent(CharacterTrigger& trigger) {
    ArmsUpMount::OnMountedSilent(trigger);
    SetCalling(trigger, true);
}

void PhoneArmsMount::OnUnMounted(CharacterTrigger& trigger) {
    ArmsUpMount::OnUnMounted(trigger);
    SetCalling(trigger, false);
}

COMPONENTS(Phone, PhoneBehaviourModel, PhoneArmsMount)

} // namespace hospital
