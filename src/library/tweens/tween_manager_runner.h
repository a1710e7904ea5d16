#pragma once

#include "engine/basics/ordered.h"
#include "engine/objects/component.h"
#include "library/tweens/tween_manager.h"

namespace library {

enum class EnginePhase : uint8_t { Update, LateUpdate, FixedUpdate };
ENUM_NAMES(EnginePhase, Update, LateUpdate, FixedUpdate)

// Drives all managers that play. There is one, made when it is first needed; it outlives the scenes.
class TweenManagerRunner final : public Component {
public:
    static TweenManagerRunner& instance();
    static bool hasActiveInstance();

    // Joins or leaves the managers of its clock. One that is added in the phase in which those play shows its state at
    // once; its first step is that of their next pass.
    void add(const TweenManager::Handle& manager);
    void remove(const TweenManager::Handle& manager);

    static bool phaseEqualsTweenTime(EnginePhase phase, TweenTime time);
    EnginePhase phase = EnginePhase::Update; // of the last pass

    void FrameStep() override;
    void LateFrameStep() override;
    void PhysicsStep() override;

private:
    // The managers of one clock. Who starts or stops during a pass joins or leaves after it.
    class Tweens {
    public:
        void Update(const TweenManager::Handle& manager);
        void runOn(float deltaTime);

    private:
        static void Run(TweenManager& manager, float deltaTime);
        bool AllPlay() const; // holds between the passes

        OrderedSet<TweenManager::Handle> current;
        std::vector<TweenManager::Handle> toUpdate;
        bool running = false;
    };
    Tweens& lookupSet(TweenTime time);

    Tweens onUpdate, onUpdateUnscaled, onFixedUpdate, onLateUpdate, onLateUpdateUnscaled;
};

} // namespace library
