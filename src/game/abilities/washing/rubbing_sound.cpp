#include "game/abilities/washing/rubbing_sound.h"

#include "game/world/physics/physics_body.h"

namespace game {

namespace {

constexpr float RubbingUnits = 7; // per target

} // namespace

void LoopSoundWhileDraggingWithInteractionTargets::FirstFrameStep() {
    AudioWhileDragging::FirstFrameStep();
    m_SoundEnabled = false; // until it touches a target
}

void LoopSoundWhileDraggingWithInteractionTargets::ColliderEnters(PhysicsBody& p, PhysicsBody&) {
    ColliderEntersBase(p, RubbingUnits);
}

void LoopSoundWhileDraggingWithInteractionTargets::ColliderEntersBase(PhysicsBody& p, float time) {
    if (!m_Pressed) return;
    for (const Ref<Component>& o : TargetsOf(p)) {
        m_Bodies.push_back({&p, o});
        auto known = std::ranges::find(m_Target, o, &Target::component);
        (known == m_Target.end() ? m_Target.emplace_back() : *known) = {o, {time}};
        InteractionAdded(*o);
    }
    m_SoundEnabled = !m_Target.empty();
}

void LoopSoundWhileDraggingWithInteractionTargets::ColliderExitsBase(PhysicsBody& p) {
    std::erase_if(m_Bodies, [&p](const Contact& contact) { return contact.body == &p; });
    for (const Ref<Component>& o : TargetsOf(p))
        if (!std::ranges::count(m_Bodies, o, &Contact::target)) RemoveTarget(*o);
    m_SoundEnabled = !m_Target.empty();
}

void LoopSoundWhileDraggingWithInteractionTargets::Drag(Vector3 distance) {
    ForgetDestroyed();
    AudioWhileDragging::Drag(distance);
    if (m_Target.empty()) return;
    auto& [o, entity] = m_Target.front();
    InteractionUpdate(*o, entity, distance.Length());
    if (entity.m_Time <= 0 && InteractionMustBeFinished(*o, entity)) RemoveTarget(*o);
}

std::vector<Ref<Component>> LoopSoundWhileDraggingWithInteractionTargets::TargetsOf(PhysicsBody& p) {
    std::vector<Ref<Component>> targets;
    for (Component* o : p.GetRoot().Components())
        if (m_Type && m_Type->cast(o) && InteractionTest(*o)) targets.push_back(o);
    return targets;
}

void LoopSoundWhileDraggingWithInteractionTargets::RemoveTarget(Component& o) {
    if (std::erase_if(m_Target, [&o](const Target& target) { return target.component == &o; })) InteractionRemoved(o);
}

// A destroyed body reports no exit.
void LoopSoundWhileDraggingWithInteractionTargets::ForgetDestroyed() {
    std::erase_if(m_Target, [](const Target& target) { return !target.component; });
    if (std::erase_if(m_Bodies, [](const Contact& contact) { return !contact.body || !contact.target; }))
        m_SoundEnabled = !m_Bodies.empty();
}

} // namespace game
