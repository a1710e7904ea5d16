#include "hospital/props/stethoscope.h"

#include "engine/objects/component_class.h"
#include "library/core/motion/tween_entities.h"

namespace hospital {
namespace {

constexpr float GlideSeconds = 0.3f;

} // namespace

FIELDS(HeartBeatTool, EarMount, _bottomPart)

// Not in the first frame: a load puts the stethoscope on before that.
void HeartBeatTool::CreationStep() {
    EarMount::CreationStep();
    startPos = _bottomPart->LocalPosition();
}

void HeartBeatTool::HasBeenMounted(Vector3 lpL, Vector3 lpR) {
    EarMount::HasBeenMounted(lpL, lpR);
    MoveChestPiece({(lpL.x + lpR.x) / 2, (lpL.y + lpR.y) / 2, startPos.z});
}

void HeartBeatTool::HasBeenUnMounted() {
    EarMount::HasBeenUnMounted();
    MoveChestPiece(startPos);
}

void HeartBeatTool::MoveChestPiece(Vector3 to) const {
    TweenAdaptive::Begin(*_bottomPart).Stop().New<LocalPositionTA>().Set(to, GlideSeconds).Next().Go();
}

COMPONENTS(HeartBeatTool)

} // namespace hospital
