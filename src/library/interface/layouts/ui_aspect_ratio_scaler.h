#pragma once

#include "engine/maths/vectors.h"
#include "engine/objects/component.h"
#include "library/reactive/rx_ref.h"

namespace library {

// Scales its object by the shape of the screen, so that a window made for a wide screen also fits a narrow one.
class UIAspectRatioScaler final : public Component {
public:
    float minAspect = 1.3f, maxAspect = 2; // width / height at which the two scales apply
    Vector3 minScale{1, 1, 1}, maxScale{1, 1, 1};

    // The scale that was last applied, and the screen's aspect ratio at that time.
    IRxVal<Vector3> localScaleRx() const { return _localScaleRx; }
    IRxVal<float> aspectRatio() const { return _aspectRatio; }
    void ApplyScale();

    void CreationStep() override { ApplyScale(); }
    void FrameStep() override;
    void EditedStep() override { ApplyScale(); }
    void Fields(FieldList&) override;

private:
    float lastAspect = -1;
    RxRef<Vector3> _localScaleRx{Vector3{1, 1, 1}};
    RxRef<float> _aspectRatio{0.0f};
};

} // namespace library
