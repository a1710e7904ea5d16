#pragma once

#include "game/world/objects/interactable_object.h"
#include "game/world/objects/save_hooks.h"

namespace library {
class OptiTwoStateAnimation;
}

namespace game {

// Marks the physics body of a Dirt for a DirtTool.
class DirtMarker final : public Component {};

// A mark of mud. It grows in, and vanishes after a second of scrubbing. A save keeps its place, not its life.
class Dirt final : public InteractableObject, public IPreSave, public IPostLoad {
public:
    // Takes `value` seconds off its life.
    void Clean(float value);
    // Plays the vanishing animation, and then destroys the object.
    void Cleaned();
    // Shows the mark at a random size where the object is now. It grows in unless `instant`.
    void PostCreate(bool instant);
    void PreSave() override;
    void PostLoad() override { PostCreate(true); }
    void DestroyStep() override;
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_GraphicsTransform;
    Ref<OptiTwoStateAnimation> m_Animation; // from hidden to shown
    bool m_GroundObject = false;            // moves the graphics below the ground plane, to be drawn at its depth
    float m_Life = 1;
};

} // namespace game
