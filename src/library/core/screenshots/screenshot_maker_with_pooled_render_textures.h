#pragma once

#include "library/core/int2.h"
#include "library/core/screenshots/screenshot_maker.h"
#include "library/reactive/trackers.h"

#include <memory>

namespace library {

// A `ScreenshotMaker` with a pool of textures: a caller owns a texture until its tracker is disposed; then it is
// reused.
class ScreenshotMakerWithPooledRenderTextures {
public:
    // Disposing `tracker` destroys all textures.
    ScreenshotMakerWithPooledRenderTextures(Int2 renderTextureSize, ITracker& tracker);

    Either<std::string, ScreenshotMaker::ScreenshotResult>
    TakeScreenShotByTeleportingItem(SceneObject& go, ITracker& tracker, Inactive inactiveRenderers,
                                    const Option<Bounds>& customBounds);
    Either<std::string, Ref<RenderTexture>> TakeScreenShotByMovingCamera(SceneObject& go, ITracker& tracker,
                                                                         Inactive inactiveRenderers);

private:
    struct Pool;
    RenderTexture& Borrow(ITracker& tracker);

    ScreenshotMaker maker;
    std::shared_ptr<Pool> renderTexturesPool;
};

} // namespace library
