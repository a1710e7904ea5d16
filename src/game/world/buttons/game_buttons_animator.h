#pragma once

#include "game/world/objects/interactable_object.h"
#include "game/world/objects/save_hooks.h"
#include "game/world/physics/physics_body.h"
#include "library/core/instance_scene_behaviour.h"

namespace game {

// Shows the up and down buttons when there is a floor to go to: "down" in the corner, "up" to its left or, if alone, in
// its place. On a narrow screen "up" stands halfway to the map button. Lifts the character button above the open
// selection bar.
class GameButtonsAnimator final : public InstanceSceneBehaviour<GameButtonsAnimator, InteractableObject>,
                                  public IPostLoad {
public:
    void PostLoad() override { SetSelectionOpen(false, true); }
    void LateFrameStep() override { PlaceUp(); } // the screen's size may have changed
    void Refresh();
    void SetUpDownVisible(bool up, bool down);
    void SetSelectionOpen(bool open, bool silent);
    void Fields(FieldList&) override;

private:
    void PlaceUp();
    void Show(const Ref<SceneObject>& button, const Ref<PhysicsBody>& body, bool visible, bool& cache);
    Ref<SceneObject> m_Selection; // the group of the character button
    Ref<SceneObject> m_Up, m_Down;
    Ref<PhysicsBody> m_UpPB, m_DownPB;
    Ref<SceneObject> m_MapCorner; // where the map button stands while it is shown
    bool m_FirstTime = true;
    bool m_UpCache = false, m_DownCache = false;
};

} // namespace game
