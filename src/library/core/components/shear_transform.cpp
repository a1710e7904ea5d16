#include "library/core/components/shear_transform.h"

#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"
#include "library/core/log.h"

namespace library {

FIELDS(ShearTransform, Component, isometricAngle, rotationAngle, rotationAngle2, childTransform)

void ShearTransform::FirstFrameStep() {
    if (childTransform) return;
    if (Host().Children().empty()) return Log::Error("there is no child to rotate back", this);
    childTransform = Host().Child(0);
}

void ShearTransform::ApplyIsometricTransform() {
    Host().SetLocalScale({1, std::cos(Radians(isometricAngle)), 1});
    Host().SetLocalRotation(Quaternion::AboutZ(rotationAngle + rotationAngle2));
    if (childTransform) childTransform->SetLocalRotation(Quaternion::AboutZ(-rotationAngle));
}

COMPONENTS(ShearTransform)

} // namespace library
