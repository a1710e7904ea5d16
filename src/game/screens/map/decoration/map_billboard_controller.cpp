#include "game/screens/map/decoration/map_billboard_controller.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "library/core/lists.h"

namespace game {

FIELDS(MapBillboardController, Component, spriteSwapDelay, billboardSprites, billboard)

void MapBillboardController::FrameStep() {
    m_TimeLeft -= Time::Delta();
    if (m_TimeLeft > 0) return;
    m_TimeLeft = spriteSwapDelay;
    if (_randomSequence.empty()) {
        for (Ref<Sprite> sprite : billboardSprites) _randomSequence.push_back(sprite);
        ListExtensions::Shuffle(_randomSequence);
    }
    if (_randomSequence.empty()) return;
    billboard->m_Sprite = _randomSequence.back();
    _randomSequence.pop_back();
}

COMPONENTS(MapBillboardController)

} // namespace game
