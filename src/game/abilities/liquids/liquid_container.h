#pragma once

#include "engine/maths/shapes.h"
#include "game/abilities/liquids/data_liquid_container.h"
#include "services/sound/audio_player.h"

#include <functional>

namespace engine {
class Particles;
}

namespace game {

class LiquidContainerMicroSaveData : public StateMicroSaveData {
public:
    int32_t ValueI = 0; // the level
    uint32_t Color = 0; // 0xAARRGGBB
    RECORD(StateMicroSaveData, ValueI, Color)
};

// Holds an amount of coloured liquid. Held against another container, it waits a moment and then pours into it in every
// physics step; a fixed container pours into a held one. Contacts come from DynamicInteraction bodies whose root is
// this component's host. Levels and amounts are in thousandths of DataLiquidContainer::m_MaxValue's unit.
class LiquidContainer : public InteractableObject {
public:
    static constexpr Color NoColor{0, 0, 0, 0}; // leaves the liquid's colour as it is
    static constexpr int Full = 100;            // percent

    void FirstFrameStep() override;
    void PhysicsStep() override;
    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionUp(Vector3 mousePosition) override;
    void ColliderEnters(PhysicsBody& other, PhysicsBody& ownCollider) override;
    void ColliderExits(PhysicsBody& other, PhysicsBody& ownCollider) override;
    bool ApplyState(const StateMicroSaveData& data) override;
    StatePtr GetState() override;

    // ---- the content

    // Adds `delta` as far as it fits and returns the change made. An inflow mixes `color` in by volume; with
    // `ignoreDeltaForColor` it goes on tinting a container that it has filled. `source` may be null.
    virtual int ChangeLiquidLevel(int delta, LiquidContainer* source, Color color, bool ignoreDeltaForColor);
    // Returns the level in percent; at least 1 unless the container is empty.
    virtual int GetLiquidFillRate() const;
    virtual void Fill(int percent, Color color);
    // Blends the colours: weight 0 takes `color`, 1 keeps the current one.
    virtual void SetColor(Color color, float weight);
    Color GetColor() const { return m_LiquidColor; }

    // ---- giving

    virtual bool MustGiveLiquid(LiquidContainer& receiver);
    // Returns the nearest container in contact that this one may pour into now, or null.
    virtual LiquidContainer* GetClosestTarget();
    virtual void StartPour(LiquidContainer& target);
    // Transfers the amount of one physics step.
    virtual void ColliderStays();
    virtual void EndPour();
    virtual void AddedAsTarget(LiquidContainer& /*container*/) {}
    virtual void DirectionChange(int /*direction*/) {} // 1: the target is to the left; -1: to the right
    // Chooses the closest target, if there is one, and restarts the delay.
    void RefreshPouring();
    void RefreshPouringFromSynced() { RefreshPouring(); }
    void PrestartPouring(LiquidContainer& target);

    // ---- receiving

    // Returns false for a container that fills itself.
    virtual bool TakesPours() const { return true; }
    // Returns true while nothing may be poured in. A pour that has begun pauses.
    virtual bool IsBusy() const { return false; }
    virtual void StartToBePoured(LiquidContainer& /*giver*/) {}
    virtual void EndToBePoured(LiquidContainer& /*giver*/) {}

    virtual const DataLiquidContainer& Parameters() const { return *m_ParameterObject; }
    void SetParameters(Ref<DataLiquidContainer> parameters) { m_ParameterObject = parameters; }
    SceneObject* GetCenterTransform() const { return m_CenterTransform.Get(); }
    PhysicsBody* GetPhysicsBody() const { return m_PhysicsBody.Get(); }
    void Fields(FieldList&) override;

protected:
    int Capacity() const;
    static bool HasColor(Color color);
    bool IsFixed() const;
    // Returns true if the player brought the two together: this one is held, or it is fixed and `other` is held.
    bool IsHeldTogetherWith(const LiquidContainer& other) const;
    // Returns the container that receives what is poured into this one.
    virtual const LiquidContainer& Vessel() const { return *this; }
    // Returns true if `giver` has liquid that `receiver` takes and has room for.
    static bool CanFlow(const LiquidContainer& giver, const LiquidContainer& receiver);
    // Returns the nearest container in contact that isn't busy and that `predicate`, or null.
    LiquidContainer* FindClosest(const std::function<bool(LiquidContainer&)>& predicate);
    // Moves one physics step's amount, in `color`, and ends the pour when either side has reached its limit.
    void PourStep(LiquidContainer& giver, LiquidContainer& receiver, Color color);
    void RotateOrFlipContainer();
    void UnrotateContainer() { Tilt(0); }

    // Set in templates. The first two are then the content.
    Color m_LiquidColor;
    int32_t m_LiquidValue = 0; // the level
    Ref<DataLiquidContainer> m_ParameterObject;
    Ref<PhysicsBody> m_PhysicsBody;       // distances to targets are measured from it
    Ref<SceneObject> m_CenterTransform;   // decides on which side a target is; the host if null
    Ref<SceneObject> m_RotatorTransform;  // the part that tilts and flips
    float m_WaitTimeBeforePouring = 0.5f; // seconds
    AudioPlayer m_AudioPlayer;            // the pouring sound, a loop
    Ref<Particles> m_PourParticles;       // optional: drops from the spout, in the liquid's colour

    // Of the pour that is under way.
    std::shared_ptr<AudioElement> m_Audio; // created by the first pour
    Ref<LiquidContainer> m_CurrentTarget;  // poured into, or waited for
    Refs<PhysicsBody> m_Targets;           // bodies of containers in contact, in order of arrival
    float m_WaitTime = 0;                  // seconds left of the delay

private:
    bool YieldsTo(const LiquidContainer& other) const;
    Vector2 BodyCenter() const;
    float CenterX() const;
    void Tilt(int direction);
};

} // namespace game
