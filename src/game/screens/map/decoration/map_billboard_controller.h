#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "layers.h"

namespace game {

// Shows each of its sprites once, in a shuffled order, and then shuffles again.
class MapBillboardController final : public Component {
public:
    void FrameStep() override;
    void Fields(FieldList&) override;

private:
    float spriteSwapDelay = 3; // seconds
    Refs<Sprite> billboardSprites;
    Ref<SpriteRenderer> billboard;
    std::vector<Ref<Sprite>> _randomSequence; // still to be shown, the last one first
    float m_TimeLeft = 0;                     // seconds; not a routine, which would end when the map is hidden
};

} // namespace game
