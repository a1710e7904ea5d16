#pragma once

#include "engine/objects/component.h"
#include "engine/objects/operations.h"
#include "game/things/objects/action_provider.h"

namespace game {

// Makes calls that data wires up whenever an event happens: "when this is picked up, light that lamp".
class BaseActionContainer final : public Component {
public:
    void FirstFrameStep() override { Subscribe(); }
    void DestroyStep() override { Unsubscribe(); }
    void Subscribe();
    void Unsubscribe();
    void RunAction() { action(); }
    // None when there is no target; an error when it has no events.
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
