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
    m_Mount = p.GetRoot().Get<FakeHandsMount>();
    if (m_Mount && AddTarget(*m_Mount)) OnColliderEnter();
}

void CharacterFakeHandsTrigger::ColliderExits(PhysicsBody& p, PhysicsBody&) {
    m_Mount = p.GetRoot().Get<FakeHandsMount>();
    if (m_Mount && RemoveTarget(*m_Mount)) OnColliderExit();
}

void CharacterFakeHandsActionTrigger::OnColliderEnter() {
    if (ObjectBase* character = GetParentObject()) m_Mount->Add(*character);
}

void CharacterFakeHandsActionTrigger::OnColliderExit() {
    if (ObjectBase* character = GetParentObject()) m_Mount->Remove(*character);
}

COMPONENTS(FakeHandsMount, FakeHandsMountPass, CharacterFakeHandsTrigger, CharacterFakeHandsActionTrigger)

} // namespace game
