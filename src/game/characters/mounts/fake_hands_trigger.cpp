#include "game/characters/mounts/fake_hands_trigger.h"

#include "game/world/physics/physics_body.h"

#include <algorithm>

namespace game {

void FakeHandsMount::Add(ObjectBase& character) {
    m_Characters.RemoveDead();
    if (!m_Characters.Contains(&character)) m_Characters.push_back(&character);
    Refresh();
}

void FakeHandsMount::Remove(ObjectBase& character) {
    m_Characters.RemoveDead();
    if (m_Characters.Remove(&character)) Refresh();
}

bool FakeHandsMount::HasTargets() const {
    return std::ranges::any_of(m_Characters, [](Ref<ObjectBase> character) { return character.Alive(); });
}

FIELDS(FakeHandsMountPass, InteractableObject, m_Collider)

void FakeHandsMountPass::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    EnableBody(true);
}

void FakeHandsMountPass::ActionUp(Vector3 mousePosition) {
    InteractableObject::ActionUp(mousePosition);
    EnableBody(false);
}

void FakeHandsMountPass::EnableBody(bool on) {
    if (m_Collider) m_Collider->EnableBy(on, std::to_string(HashCode()));
}

void CharacterFakeHandsTrigger::ColliderEnters(PhysicsBody& p, PhysicsBody&) {
    auto* mount = p.GetRoot().Get<FakeHandsMount>();
    if (mount && AddTarget(*mount)) OnColliderEnter(*mount);
}

void CharacterFakeHandsTrigger::ColliderExits(PhysicsBody& p, PhysicsBody&) {
    auto* mount = p.GetRoot().Get<FakeHandsMount>();
    if (mount && RemoveTarget(*mount)) OnColliderExit(*mount);
}

void CharacterFakeHandsActionTrigger::OnColliderEnter(FakeHandsMount& mount) {
    if (ObjectBase* character = GetParentObject()) mount.Add(*character);
}

void CharacterFakeHandsActionTrigger::OnColliderExit(FakeHandsMount& mount) {
    if (ObjectBase* character = GetParentObject()) mount.Remove(*character);
}

COMPONENTS(FakeHandsMount, FakeHandsMountPass, CharacterFakeHandsTrigger, CharacterFakeHandsActionTrigger)

} // namespace game
