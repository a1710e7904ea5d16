#pragma once

#include "game/abilities/washing/bubbles_manager.h"

namespace game {

class Bubbles;
class BubblesEffect;
class SoapingObject;
class SpongingObject;
class WashingObject;

// The soaps and sponges that are working on one type of bubble of a BubblesEffect.
class BodyEffect {
public:
    virtual ~BodyEffect() = default;
    virtual void Adder(bool add, SoapingObject& soap);
    virtual void Remover(bool add, SpongingObject& sponge);
    virtual void Reset();
    // Called with whether any bubble of its type is shown.
    virtual void SetParticles(bool on, BubblesEffect& /*effect*/) { m_ParticlesOn = on; }
    // Called once per frame while the effect shows any bubble.
    virtual void ParticlesUpdate(BubblesEffect& /*effect*/, const Refs<Bubbles>& /*entities*/) {}

    // Returns the number of soaps and sponges, after forgetting destroyed ones.
    size_t GetActivitiesCount();
    // Return the hidden bubble that is nearest to a soap, or the shown one nearest to a sponge, or null. A soap or
    // sponge that finds one waits before it finds the next.
    Bubbles* GetMinDistanceAdderEntity(const Refs<Bubbles>& entities) const;
    Bubbles* GetMinDistanceRemoverEntity(const Refs<Bubbles>& entities) const;

protected:
    bool m_ParticlesOn = false;

private:
    Refs<WashingObject> m_Adders, m_Removers;
};

// Body effects for one type of bubble. T is the class of the ParticlesController that goes with it.
template <class T>
class DirtBodyEffect : public BodyEffect {
public:
    explicit DirtBodyEffect(PutosSpriteType t)
        : m_ConcreteType(t) {}
    const PutosSpriteType m_ConcreteType;
};

template <class T>
class PutosBodyEffect final : public DirtBodyEffect<T> {
public:
    using DirtBodyEffect<T>::DirtBodyEffect;
};

} // namespace game
