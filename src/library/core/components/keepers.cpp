#include "library/core/components/keepers.h"

#include "engine/objects/component_class.h"
#include "library/core/transform_exts.h"

namespace library {

void KeepRotationAsIdentity::FrameStep() { SetWorldRotationToIdentity(Host()); }
void KeepScaleIdentity::FrameStep() { SetLossyScale(Host(), Vector3::One()); }

void KeepScalePositive::FrameStep() {
    Vector3 local = Host().LocalScale(), world = Host().Scale();
    auto upright = [](float local, float world) { return world < 0 ? -local : local; };
    Host().SetLocalScale({upright(local.x, world.x), upright(local.y, world.y), upright(local.z, world.z)});
}

COMPONENTS(KeepRotationAsIdentity, KeepScaleIdentity, KeepScalePositive)

} // namespace library
