#pragma once

#include "engine/motion/clip_player.h"
#include "library/core/advanced_scene_behaviour.h"

namespace game {

// Lists, for content tools, clips that should animate the same properties as a reference clip. Does nothing in play.
class AnimationPropertiesExporter final : public AdvancedSceneBehaviour {
public:
    void Fields(FieldList&) override;

private:
    Ref<Clip> m_EtalonAnimationClip; // the reference clip
    Refs<Clip> m_AnimationClipList;
    Ref<ClipPlayer> m_Animation;
    int32_t m_Index = 0;
    bool m_Pause = false;
    float m_Time = 0; // seconds
};

} // namespace game
