#pragma once

#include "engine/objects/routine.h"
#include "services/hints/hint_entity.h"

namespace services {

// Describes one hint. The game implements it as HintModel.
class IHintModel {
public:
    virtual ~IHintModel() = default;
    virtual const IHintPath& HintPath() const = 0;
    virtual const std::string& HintKey() const = 0; // the key whose shows are counted
    virtual Ref<SceneObject> Root() const = 0;      // the object that it points at
    virtual std::shared_ptr<IHintAnimation> animation() const = 0;
    virtual bool CenteredByCamera() const = 0; // the animation may choose its side by the camera
};

// Starts and stops one hint. Needs a HintsManager, and its model must outlive it.
class HintBehaviour {
public:
    HintBehaviour(const IHintModel& model, uint32_t maxShowCount)
        : model(model)
        , maxShowCount(maxShowCount) {}

    // Shows the hint unless its key is used up. Returns its entity either way; the first call's camera stays with it.
    IHintEntity& StartHint(const CameraOption& camera = {});
    void StopHint();
    bool IsActive() const { return initializedHint && initializedHint->IsActive(); }
    bool CanShowHint() const;
    // Uses the key up for good: the player has learnt what the hint shows.
    void FinalizeHint();
    void ResetHint();
    std::shared_ptr<IHintEntity> CreateHint(const CameraOption& camera) const;

private:
    const IHintModel& model;
    uint32_t maxShowCount;
    std::shared_ptr<IHintEntity> initializedHint; // null until the first start
};

// Shows a hint a number of times, with pauses. Each show waits until the player can see it, and until other hints have
// ended. Its model must outlive it. Times are seconds of game time.
class HintLoop {
public:
    using GetCamera = std::function<Ref<Camera>()>;

    // `owner` runs the loop's routine.
    HintLoop(Ref<Component> owner, const IHintModel& model, float startDelay, float delayBetweenHints,
             uint32_t loopCount, uint32_t maxShowCount, GetCamera getCamera);
    HintLoop(const HintLoop&) = delete;
    ~HintLoop() { routine.Stop(); }

    // Does nothing while the loop runs, or if the key is used up.
    void TryStartHint();
    void StopHint();
    bool IsActive() const { return routine.Running(); }
    void FinalizeHint() { hintBehaviour.FinalizeHint(); }

private:
    Routine Loop();
    // Returns whether the hint would be in view, and the only one.
    bool CanBeSeen() const;

    Ref<Component> owner;
    const IHintModel& model;
    float startDelay, delayBetweenHints;
    uint32_t loopCount;
    GetCamera getCamera;
    HintBehaviour hintBehaviour;
    RoutineHandle routine;
};

} // namespace services
