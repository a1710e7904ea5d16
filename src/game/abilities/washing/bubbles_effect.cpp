#include "game/abilities/washing/bubbles_effect.h"

#include "game/abilities/washing/bubbles.h"
#include "game/abilities/washing/particles_controller.h"
#include "game/abilities/washing/soap_and_sponge.h"
#include "game/world/physics/physics_body.h"
#include "library/core/log.h"

namespace game {

OPERATIONS(BubblesEffect, InteractableObject, RemoveAllEntities, RemoveSingleBubbleEntityFromTop, AddRandomBubbleEntity,
           AddAllBubbleEntities, ForgetEntities)

void BubblesEffect::CreationStep() {
    constexpr PutosSpriteType foam = PutosSpriteType::SoapBubbles;
    m_Effects[foam] = std::make_unique<DirtBodyEffect<BubblesController>>(foam);
    RunChilds<Bubbles>([this](Bubbles& bubble) {
        bubble.SetParent(*this);
        m_Entities.push_back(&bubble);
    });
}

// ---- contacts

bool BubblesEffect::Contacts::Add(PhysicsBody& p, PhysicsBody& own) {
    bool isFirst = !Touches(p);
    m_Contacts.push_back({&p, &own});
    return isFirst;
}

bool BubblesEffect::Contacts::Remove(PhysicsBody& p, PhysicsBody& own) {
    bool touched = Touches(p);
    std::erase_if(m_Contacts, [&](const Contact& contact) {
        return !contact.other || !contact.own || (contact.other == &p && contact.own == &own);
    });
    return touched && !Touches(p);
}

bool BubblesEffect::Contacts::Touches(const PhysicsBody& p) const {
    return std::ranges::any_of(m_Contacts, [&p](const Contact& contact) { return contact.other == &p; });
}

void BubblesEffect::ColliderEnters(PhysicsBody& p, PhysicsBody& own) {
    auto* soap = p.GetRoot().Get<SoapingObject>();
    if (soap && soap->IsPressed() && m_Effects.contains(soap->GetSoapingType()) && m_SoapingEnters.Add(p, own)) {
        m_Effects[soap->GetSoapingType()]->Adder(true, *soap);
        Refresh();
    }
    auto* sponge = p.GetRoot().Get<SpongingObject>();
    if (sponge && sponge->IsPressed() && m_SpongingEnters.Add(p, own)) {
        for (auto& [type, effect] : m_Effects) effect->Remover(true, *sponge);
        Refresh();
    }
}

void BubblesEffect::ColliderExits(PhysicsBody& p, PhysicsBody& own) {
    if (auto* soap = p.GetRoot().Get<SoapingObject>(); soap && m_SoapingEnters.Remove(p, own)) {
        for (auto& [type, effect] : m_Effects) effect->Adder(false, *soap);
        Refresh();
    }
    if (auto* sponge = p.GetRoot().Get<SpongingObject>(); sponge && m_SpongingEnters.Remove(p, own)) {
        for (auto& [type, effect] : m_Effects) effect->Remover(false, *sponge);
        Refresh();
    }
}

// ---- washing

void BubblesEffect::Refresh() {
    RefreshInteraction();
    RefreshParticles();
}

void BubblesEffect::RefreshInteraction() {
    StopRoutines();
    if (!m_Entities.empty() && IsRubbed()) StartRoutine(Wash());
}

bool BubblesEffect::IsRubbed() {
    return std::ranges::any_of(m_Effects, [](auto& entry) { return entry.second->GetActivitiesCount() > 0; });
}

Routine BubblesEffect::Wash() {
    while (IsRubbed()) { // a destroyed soap reports no exit
        co_yield NextFrame;
        bool hadBubbles = HasBodyEffect();
        ChangeOneBubble();
        if (hadBubbles && !HasBodyEffect()) Cleaned();
    }
}

void BubblesEffect::ChangeOneBubble() {
    for (auto& [type, effect] : m_Effects) {
        if (Bubbles* soaped = effect->GetMinDistanceAdderEntity(m_Entities)) return soaped->Active(type);
        if (Bubbles* wiped = effect->GetMinDistanceRemoverEntity(m_Entities))
            return wiped->Active(PutosSpriteType::None);
    }
}

bool BubblesEffect::HasBodyEffect() const {
    return std::ranges::any_of(m_Entities, [](const Ref<Bubbles>& bubble) { return bubble && bubble->IsOn(); });
}

void BubblesEffect::Cleaned() { Log::Debug("Cleaned"); }

// ---- particles

void BubblesEffect::RefreshParticles() {
    for (auto& entry : m_Effects) {
        auto showsType = [&entry](const Ref<Bubbles>& bubble) {
            return bubble && bubble->GetSpriteType() == entry.first;
        };
        entry.second->SetParticles(std::ranges::any_of(m_Entities, showsType), *this);
    }
    SetParticles(HasBodyEffect());
}

void BubblesEffect::SetParticles(bool on) {
    m_ParticlesRoutine.Stop();
    if (on) m_ParticlesRoutine = StartRoutine(UpdateParticles());
}

Routine BubblesEffect::UpdateParticles() {
    while (true) {
        for (auto& entry : m_Effects) entry.second->ParticlesUpdate(*this, m_Entities);
        co_yield NextFrame;
    }
}

// ---- foam without a soap or sponge

void BubblesEffect::RemoveAllEntities() {
    for (Ref<Bubbles> bubble : m_Entities) bubble->Active(PutosSpriteType::None);
}

void BubblesEffect::RemoveSingleBubbleEntityFromTop() {
    Ref<Bubbles> top;
    for (Ref<Bubbles> bubble : m_Entities)
        if (bubble->IsOn() && (!top || bubble->Host().Position().y > top->Host().Position().y)) top = bubble;
    if (top) top->Active(PutosSpriteType::None);
}

void BubblesEffect::AddRandomBubbleEntity(PutosSpriteType type) {
    auto found = std::ranges::find_if(m_Entities, [](const Ref<Bubbles>& bubble) { return !bubble->IsOn(); });
    if (found == m_Entities.end())
        found = std::ranges::find_if(m_Entities,
                                     [type](const Ref<Bubbles>& bubble) { return bubble->GetSpriteType() != type; });
    if (found == m_Entities.end()) return;
    (*found)->Active(type);
    RefreshParticles();
}

void BubblesEffect::AddAllBubbleEntities(PutosSpriteType type) {
    for (Ref<Bubbles> bubble : m_Entities) bubble->Active(type);
    RefreshParticles();
}

COMPONENTS(BubblesEffect)

} // namespace game
