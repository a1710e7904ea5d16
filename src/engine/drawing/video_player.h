#pragma once

#include "engine/drawing/camera.h"
#include "engine/objects/component.h"
#include "engine/objects/operations.h"

namespace engine {

// A video's place in a scene. The engine has no decoder, so nothing plays, and the two call lists are invoked only by
// the operations below.
class VideoPlayer final : public Component {
public:
    Ref<Camera> m_TargetCamera;
    WiredCalls m_OnEnd, m_OnError;

    void End() { m_OnEnd(); }
    void Fail() { m_OnError(); }

    void Fields(FieldList&) override;
    void Operations(OperationList&) override;
};

} // namespace engine
