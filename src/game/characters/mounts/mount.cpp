#include "game/characters/mounts/mount.h"

#include "game/characters/face/character_emotions.h"
#include "game/characters/mounts/character_trigger.h"
#include "game/characters/mounts/hover_trigger.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/objects/object_base.h"
#include "game/world/physics/physics_manager.h"
#include "game/world/placement/snap_placement_model.h"

#include <algorithm>

namespace game {

namespace {

constexpr float EmotionDelaySeconds = 0.15f;

std::vector<PhysicsBody*> MountBodies(const SceneObject& item) {
    std::vector<PhysicsBody*> bodies = Misc::FindComponentsWithTreeException<PhysicsBody, ObjectBase>(item);
    std::erase_if(bodies, [](PhysicsBody* body) { return body->GetBodyType() != PhysicsBodyType::Mount; });
    return bodies;
}

} // namespace

FIELDS(Mount, InteractableObject, m_SoundPlayer, m_Emotion, m_EffectPlayer)

// In the meantime, another finger may have filled the hand or moved the character.
Action<> Mount::WayBack() {
    if (!m_MountTriggerParent) return {};
    Vector2 place = m_MountTriggerParent->CharacterRoot().Host().Position().XY();
    return [trigger = m_MountTriggerParent, item = Ref(this), place] {
        if (!trigger || !item || trigger->GetMounted() || !trigger->CanMount(*item)) return;
        if (Distance(place, trigger->CharacterRoot().Host().Position().XY()) < TapSlide) trigger->Mount(*item);
    };
}

void Mount::ActionDown(Vector3 mousePosition, int index) {
    for (PhysicsBody* body : MountBodies(Host())) body->StartCollisionTracking(PhysicsBodyType::MountHolder);
    m_TakenFrom = dynamic_cast<CharacterHoverTrigger*>(m_MountTriggerParent.Get());
    m_TakenAt = mousePosition.XY();
    if (m_MountTriggerParent) m_MountTriggerParent->UnMount(*this, false);
    InteractableObject::ActionDown(mousePosition, index);
}

// While the item is only touched, the arm still reaches for it: otherwise a bin below might catch it. Once it is
// carried away, the arm must not follow: it would take back what is put down right below.
void Mount::ActionStay(Vector3 mousePosition) {
    InteractableObject::ActionStay(mousePosition);
    if (!m_TakenFrom || Distance(mousePosition.XY(), m_TakenAt) <= TapSlide) return;
    m_TakenFrom->StopReaching(*this);
    m_TakenFrom = nullptr;
}

// Collects the overlaps before the tracking stops: a hand's circle shrinks again when it is notified of the exit.
void Mount::ActionUp(Vector3 mousePosition) {
    std::vector<Ref<PhysicsBody>> holders;
    if (auto physics = PhysicsManager::Instance)
        for (const auto& contact : physics->TouchedBy(Host(), PhysicsBodyType::Mount, PhysicsBodyType::MountHolder))
            holders.push_back(contact.other);
    for (PhysicsBody* own : MountBodies(Host())) own->StopCollisionTracking();
    OfferMount(std::move(holders));
    InteractableObject::ActionUp(mousePosition);
}

void Mount::OfferMount(std::vector<Ref<PhysicsBody>> holders) {
    std::erase(holders, nullptr); // a contact's end may have destroyed it
    Vector2 here = Host().Position().XY();
    std::ranges::stable_sort(
        holders, {}, [here](const Ref<PhysicsBody>& body) { return Distance(here, body->Host().Position().XY()); });
    // Where people stand close together, it goes to the one in front, not to a hand that reaches out behind. The bodies
    // of this type have no arms, which reach even for what is held to another's lips.
    std::ranges::stable_partition(holders, [here](const Ref<PhysicsBody>& body) {
        return !IsBehindSomebody(body->GetRoot(), here, PhysicsBodyType::StaticInteraction);
    });
    for (const Ref<PhysicsBody>& body : holders) {
        auto* trigger = body ? body->GetRoot().Get<CharacterTrigger>() : nullptr;
        if (!trigger || !trigger->CanMount(*this)) continue;
        if (CanBeMounted(*trigger)) {
            auto mount = [trigger = Ref(trigger), item = Ref(this)] { trigger->BestFor(*item).Mount(*item); };
            return AddInteraction(*this, *trigger, mount, body->Host().Position().z);
        }
        MountImpossible(*trigger);
    }
}

// Frees the body part, which would otherwise keep its pose and its flags.
void Mount::DestroyStep() {
    if (m_MountTriggerParent && m_MountTriggerParent->GetMounted() == this) m_MountTriggerParent->UnMount(*this, false);
}

void Mount::OnMounted(CharacterTrigger& trigger) {
    OnMountedSilent(trigger);
    SetPlacementOnMounted(trigger);
}

void Mount::OnMountedSilent(CharacterTrigger& trigger) { m_MountTriggerParent = &trigger; }

void Mount::OnUnMounted(CharacterTrigger&) { m_MountTriggerParent = nullptr; }

void Mount::SetPlacementOnMounted(CharacterTrigger& trigger) {
    GlideTo(trigger, GetPositionOffset(trigger), GetRotationOffset(trigger), Vector3::One());
}

void Mount::GlideTo(CharacterTrigger& trigger, Vector3 position, Vector3 rotation, Vector3 scale) {
    Action<> arrived = [trigger = Ref(&trigger), item = Ref(this)] {
        if (trigger && item) trigger->PlayEffects(*item);
    };
    auto params =
        std::make_shared<StandardMountSnapPlacementModelParams>(&trigger.Host(), position, rotation, scale, arrived);
    Run<BehaviourModelBase>([&params](BehaviourModelBase& model) { model.CreatePlacementModel("Mount", "", params); });
}

Vector3 Mount::GetRotationOffset(CharacterTrigger& ct) const {
    SceneObject* attachment = FindInObjectScope(ct.GetTriggerTransformName());
    return attachment ? attachment->LocalAngles() : Vector3();
}

Vector3 Mount::GetPositionOffset(CharacterTrigger& ct) const {
    SceneObject* attachment = FindInObjectScope(ct.GetTriggerTransformName());
    return attachment ? Quaternion::FromAngles(GetRotationOffset(ct)) * -attachment->LocalPosition() : Vector3();
}

void Mount::PlaySound() { m_SoundPlayer.Play(&Host()); }

void Mount::PlayParticles(Ref<SceneObject> destination) { m_EffectPlayer.Play(destination, {}); }

void Mount::PlayEmotion(CharacterEmotionsBase& c) const {
    if (m_Emotion != ExpressionType::Null) c.PlayEmotion(m_Emotion, EmotionDelaySeconds);
}

CharacterTrigger* Mount::GetTrigger() const {
    return Host().Parent() ? Host().Parent()->Get<CharacterTrigger>() : nullptr;
}

COMPONENTS(Mount)

} // namespace game
