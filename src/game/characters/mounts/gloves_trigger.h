#pragma once

#include "game/characters/mounts/hover_trigger.h"
#include "game/characters/mounts/mount.h"

namespace game {

// A glove, worn by its child "MGlovesTrans". Its end piece moves onto the character, to follow the hand's own bone.
class GlovesMount : public Mount {
public:
    void OnMountedSilent(CharacterTrigger& trigger) override;
    void OnUnMounted(CharacterTrigger& trigger) override;
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_GloveEnd; // a child at the item's origin while it isn't worn
};

// Takes a GlovesMount, and hides the bare hand beneath it.
class CharacterGlovesTrigger : public CharacterItemTrigger<GlovesMount> {
public:
    void PostLoad() override;
    void Mount(game::Mount& mount) override;
    void MountSilent(game::Mount& mount) override;
    void UnMount(game::Mount& mount, bool force) override;
    std::string_view GetTriggerTransformName() const override { return "MGlovesTrans"; }
    void PlayEffects(game::Mount& mount) override;

    SceneObject* GetGlovesEndTransform() const { return m_GloveEnd.Get(); }
    void Fields(FieldList&) override;

private:
    void ShowHand(bool show);

    Ref<SceneObject> m_HandSpriteTransform; // the bare hand
    Ref<SceneObject> m_GloveEnd;            // parent of a worn glove's end piece
};

} // namespace game
