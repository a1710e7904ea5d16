#pragma once

#include "engine/data/fields.h"
#include "game/world/effects/particle_manager.h"

namespace game {

// How a component shows an effect, set in data by its key.
class ParticlePlayer {
public:
    EffectType m_Effect{NullEffects::Null};

    ParticlePlayer() = default;
    ParticlePlayer(EffectType effect)
        : m_Effect(std::move(effect)) {}
    template <class E>
        requires std::is_enum_v<E> ParticlePlayer(E effect)
            : m_Effect(effect) {}

        // The effect's object, which owns itself; none when there is no such effect.
        SceneObject* Play(Ref<SceneObject> destination, Vector3 localPosition);
        // Of the effect played last.
        void SetColor(Color color);
        // Seconds until it stops to emit, and until it is gone.
        void Durations(float emit, float destruct);
        RECORD(NoBase, m_Effect)

    private:
        Ref<SceneObject> m_Object;
};

} // namespace game
