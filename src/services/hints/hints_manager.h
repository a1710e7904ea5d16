#pragma once

#include "engine/basics/ordered.h"
#include "library/core/instance_scene_behaviour.h"
#include "services/hints/hint_behaviour.h"

namespace services {

// Creates hints, keeps them at their targets, and remembers across runs how often each may still be shown. It belongs
// in a world's scene: it parents the hints' objects and runs their loops, so they all end when the world is left.
class HintsManager final : public InstanceSceneBehaviour<HintsManager> {
public:
    static constexpr const char* SAVE_KEY = "HintsManagerJson";

    void CreationStep() override;
    void LateFrameStep() override;
    // Destroys the objects of all hints.
    void Dispose();

    bool CanShowHint(const std::string& key) const;
    // Returns whether a hint is shown at an object in the camera's view.
    bool IsShowingHint(const Camera& camera) const;
    // Counts one show. A new key starts from `maxShowCount`, where 0 wraps round and so means "always".
    void Add(const std::string& key, uint32_t maxShowCount);
    void FinalizeHint(const std::string& key) {
        if (CanShowHint(key)) RestoreKey(key, 0); // which writes to disk
    }
    void RestoreKey(const std::string& key, uint32_t maxShowCount);
    void ClearDatabase();
    void SaveData() const;

    // Makes the entity follow its root. Registering it again does nothing.
    void RegisterEntity(const std::shared_ptr<IHintEntity>& entity);
    std::shared_ptr<IHintEntity> CreateResourceHint(Ref<SceneObject> root, const IHintPath& hintPath,
                                                    const std::string& key, uint32_t maxShowCount,
                                                    std::shared_ptr<IHintAnimation> animation,
                                                    const CameraOption& centeredByCamera);
    std::unique_ptr<HintLoop> CreateLoopingHints(const IHintModel& model, float startDelay, float delayBetweenHints,
                                                 uint32_t loopCount, uint32_t maxShowCount,
                                                 HintLoop::GetCamera getCamera);

private:
    OrderedMap<std::string, uint32_t> data; // the shows left, by key
    std::vector<std::shared_ptr<IHintEntity>> runningHints;
};

} // namespace services
