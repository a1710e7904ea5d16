#pragma once

#include "engine/basics/ordered.h"
#include "engine/objects/component.h"
#include "library/tweens/tween_manager.h"

namespace library {

enum class EnginePhase : uint8_t { Update, LateUpdate, FixedUpdate };
ENUM_NAMES(EnginePhase, Update, LateUpdate, FixedUpdate)

// Updates all playing managers. The single instance is created on first use and outlives the scenes.
class TweenManagerRunner final : public Component {
public:
    static TweenManagerRunner& instance();
    static bool hasActiveInstance();

    // These add a manager to its clock's set, or remove it. A manager added during that set's phase applies its state
    // immediately, and takes its first step in the next pass.
    void add(const TweenManager::Handle& manager);
    void remove(const TweenManager::Handle& manager);

    static bool phaseEqualsTweenTime(EnginePhase phase, TweenTime time);
    EnginePhase phase = EnginePhase::Update; // of the last pass

    void FrameStep() override;
    void LateFrameStep() override;
    void PhysicsStep() override;

private:
    // The managers of one clock. Additions and removals during a pass are deferred until after it.
    class Tweens {
    public:
        void Update(const TweenManager::Handle& manager);
        void runOn(float deltaTime);

    private:
        static void Run(TweenManager& manager, float deltaTime);
        bool AreAllPlaying() const; // an invariant between passes

        OrderedSet<TweenManager::Handle> current;
        std::vector<TweenManager::Handle> toUpdate;
        bool running = false;
    };
    Tweens& lookupSet(TweenTime time);

    Tweens onUpdate, onUpdateUnscaled, onFixedUpdate, onLateUpdate, onLateUpdateUnscaled;
};

} // namespace library
