#pragma once

#include "game/world/objects/dynamic_simulation_entity.h"
#include "game/world/snap/snapper_holder.h"
#include "services/sound/audio_player.h"

namespace engine {
class Particles;
}
namespace library {
class OptiTwoStateAnimation;
}
namespace game {
class LiquidContainer;
class ObjectFood;
} // namespace game

namespace hospital {

// The juicer's spout. It fills the containers whose Click bodies touch its Others body, held or standing.
class JuiceMachineStream final : public InteractableObject, public IPostLoad, public IDispose {
public:
    void EnableStep() override;
    void FirstFrameStep() override;
    void PostLoad() override { m_Contacts.Create(Host()); }
    void Dispose() override { m_Contacts.Stop(Host()); }
    void ColliderEnters(PhysicsBody& body, PhysicsBody& own) override;
    void ColliderExits(PhysicsBody& body, PhysicsBody& own) override;

    // Pours juice of the food's colour, or pours longer.
    void OnJuiced(const ObjectFood& food);
    // Blends the flow from the previous food's colour to this one's.
    void SetColors(const ObjectFood& food);
    void SetPouring(bool value);
    void Fields(FieldList&) override;

private:
    Routine Fill();

    float m_PourTimeAdd = 2; // seconds for each food
    int32_t m_FillPercentPerSecond = 25;
    Ref<Particles> m_Flow;
    AudioPlayer m_LoopSoundPlayer;
    Color m_NextColor;
    float m_PourTimeLeft = 0; // seconds
    Refs<LiquidContainer> m_Containers;
    DynamicSimulationEntity m_Contacts{PhysicsBodyType::Click, PhysicsBodyType::Others};
};

// The juicer's bowl. It squeezes a fruit or vegetable, and then destroys it.
class JuiceMachineSH final : public SnapperHolder {
public:
    void FirstFrameStep() override;
    void PostLoad() override;
    bool CanSnapOnlyObjectTest(Snapper& snapper) const override;
    void Snap(Snapper& snapper) override;
    bool SetPlacementOnSnap(Snapper& snapper, SceneObject& spot, bool effect) override;

    static bool IsJuiceable(const ObjectFood& food);
    void OnSnapped(const ObjectFood& food);
    void Fields(FieldList&) override;

private:
    void DestroyFood();

    Ref<OptiTwoStateAnimation> m_Animator; // moves and shrinks the first spot
    Ref<JuiceMachineStream> m_Stream;
};

} // namespace hospital
