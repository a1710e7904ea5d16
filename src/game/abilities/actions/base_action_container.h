#pragma once

#include "engine/objects/component.h"
#include "engine/objects/operations.h"
#include "game/world/objects/action_provider.h"

namespace game {

// Makes the calls that data connects to an event: "when this is picked up, light that lamp".
class BaseActionContainer final : public Component {
public:
    void FirstFrameStep() override { Subscribe(); }
    void DestroyStep() override { Unsubscribe(); }
    void Subscribe();
    void Unsubscribe();
    void RunAction() { action(); }
    // Returns null if there is no target; throws if the target has no events.
    IActionProvider* Target() const;
    void Fields(FieldList&) override;

private:
    Ref<Component> target;
    std::string eventKey; // one of the target's ActionTags
    WiredCalls action;
    int64_t token = 0;
    bool isSubscribed = false;
};

} // namespace game
