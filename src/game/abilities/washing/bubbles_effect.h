#pragma once

#include "game/abilities/washing/body_effect.h"
#include "game/world/objects/interactable_object.h"
#include "game/world/objects/save_hooks.h"

#include <map>
#include <memory>
#include <vector>

namespace game {

// Makes an object washable: a held soap that touches its DynamicInteraction bodies shows the Bubbles below it, and a
// held sponge hides them. Foam isn't saved.
class BubblesEffect final : public InteractableObject, public IPostLoad {
public:
    void CreationStep() override;
    void EnableStep() override { Refresh(); }
    void DisableStep() override { StopRoutines(); }
    void ColliderEnters(PhysicsBody& p, PhysicsBody& own) override;
    void ColliderExits(PhysicsBody& p, PhysicsBody& own) override;
    void PostLoad() override { RefreshParticles(); }

    // Restarts washing if any soap or sponge touches the object. Stops the particles routine too.
    void RefreshInteraction();
    void RefreshParticles();
    void SetParticles(bool on);
    // Returns true if any bubble is shown.
    bool HasBodyEffect() const;
    // Called when a sponge wipes off the last bubble.
    void Cleaned();

    // For wired calls and other components.
    void RemoveAllEntities();
    void RemoveSingleBubbleEntityFromTop();
    // Shows the first hidden bubble.
    void AddRandomBubbleEntity(PutosSpriteType type);
    void AddAllBubbleEntities(PutosSpriteType type);
    void ForgetEntities() { m_Entities.clear(); }
    void Operations(OperationList&) override;

private:
    // The own bodies that each body of a soap or sponge touches.
    class Contacts {
    public:
        // Return true if this is the first contact of `p`, or was its last.
        bool Add(PhysicsBody& p, PhysicsBody& own);
        bool Remove(PhysicsBody& p, PhysicsBody& own);

    private:
        struct Contact {
            Ref<PhysicsBody> other, own;
        };
        bool Touches(const PhysicsBody& p) const;
        std::vector<Contact> m_Contacts;
    };

    void Refresh();
    bool IsRubbed();
    void ChangeOneBubble();
    Routine Wash();
    Routine UpdateParticles();

    std::map<PutosSpriteType, std::unique_ptr<BodyEffect>> m_Effects;
    Refs<Bubbles> m_Entities;
    RoutineHandle m_ParticlesRoutine;
    Contacts m_SoapingEnters, m_SpongingEnters;
};

} // namespace game
