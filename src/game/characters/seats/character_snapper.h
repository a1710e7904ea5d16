#pragma once

#include "game/world/snap/snapper.h"

namespace game {

class DynamicObject;

// Lets a character be put into seats, and takes the seat's pose while it is there.
class CharacterSnapper final : public Snapper {
public:
    void OnSnappedSilent(SnapperHolder& holder) override;
    void OnReleased(SnapperHolder& holder) override;
    // Returns the animator's bool parameter for this holder.
    static std::string GetAnimationName(const SnapperHolder& holder);
    void Fields(FieldList&) override;

private:
    void SetPose(bool on);

    Ref<DynamicObject> m_DynamicObject;
    std::string _snappedAnimation;
};

// Receives the key frames of a seated character, and ignores them.
class SnapperHolderKeyframes final : public InteractableObject {
public:
    void Fields(FieldList&) override;

private:
    Ref<CharacterSnapper> m_Snapper;
};

} // namespace game
