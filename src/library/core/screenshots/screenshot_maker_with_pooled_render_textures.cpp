#include "library/core/screenshots/screenshot_maker_with_pooled_render_textures.h"

#include "engine/drawing/render_texture.h"

namespace library {

struct ScreenshotMakerWithPooledRenderTextures::Pool {
    Int2 size;
    std::vector<std::shared_ptr<RenderTexture>> idle;
    bool ended = false;
};

ScreenshotMakerWithPooledRenderTextures::ScreenshotMakerWithPooledRenderTextures(Int2 renderTextureSize,
                                                                                 ITracker& tracker)
    : renderTexturesPool(std::make_shared<Pool>(Pool{renderTextureSize})) {
    Track(tracker, [pool = renderTexturesPool] {
        pool->ended = true;
        pool->idle.clear();
    });
}

RenderTexture& ScreenshotMakerWithPooledRenderTextures::Borrow(ITracker& tracker) {
    Pool& pool = *renderTexturesPool;
    std::shared_ptr<RenderTexture> texture;
    if (pool.idle.empty()) {
        texture = std::make_shared<RenderTexture>(pool.size.x, pool.size.y);
    } else {
        texture = std::move(pool.idle.back());
        pool.idle.pop_back();
    }
    Track(tracker, [pool = renderTexturesPool, texture]() mutable {
        if (!pool->ended) pool->idle.push_back(texture);
        texture.reset();
    });
    return *texture;
}

Either<std::string, ScreenshotMaker::ScreenshotResult>
ScreenshotMakerWithPooledRenderTextures::TakeScreenShotByTeleportingItem(SceneObject& go, ITracker& tracker,
                                                                         Inactive inactiveRenderers,
                                                                         const Option<Bounds>& customBounds) {
    return maker.TakeScreenShotByTeleportingItem(go, Borrow(tracker), inactiveRenderers, customBounds);
}

Either<std::string, Ref<RenderTexture>>
ScreenshotMakerWithPooledRenderTextures::TakeScreenShotByMovingCamera(SceneObject& go, ITracker& tracker,
                                                                      Inactive inactiveRenderers) {
    return maker.TakeScreenShotByMovingCamera(go, Borrow(tracker), inactiveRenderers);
}

} // namespace library
