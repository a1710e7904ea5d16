#pragma once

#include "game/world/objects/interactable_object.h"
#include "services/sound/audio_player.h"

namespace game {

// Slides to its next picture from time to time, and when it is touched.
class Poster final : public InteractableObject {
public:
    void FirstFrameStep() override;
    void PhysicsStep() override;
    void ActionDown(Vector3 mousePosition, int index) override;
    void ShowNext();
    void Fields(FieldList&) override;

private:
    void ShowOnly(size_t one, size_t other);
    void EndSlide();

    Refs<SceneObject> m_Posters; // children of m_AnimRoot
    Ref<SceneObject> m_AnimRoot;
    float m_PosterWidth = 0;
    float m_ChangeTime = 15; // seconds
    AudioPlayer m_ScrollSound;
    bool m_Busy = false; // sliding
    size_t m_Index = 0;
    float m_Time = 0; // seconds until the next change
};

} // namespace game
