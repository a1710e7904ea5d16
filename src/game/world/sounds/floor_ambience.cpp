#include "game/world/sounds/floor_ambience.h"

#include "engine/objects/component_class.h"
#include "engine/sound/sound_source.h"
#include "game/world/camera/camera_controll.h"

namespace game {

void FloorAmbience::FrameStep() {
    auto* source = Host().Get<SoundSource>();
    const CameraControll* view = CameraControll::Instance.Get();
    if (!source || !view || !view->GetCamera()) return;
    float height = 2 * view->GetCamera()->m_Size;
    source->m_Volume = Clamp01(1 - std::abs(view->Host().Position().y - Host().Position().y) / height);
}

COMPONENTS(FloorAmbience)

} // namespace game
