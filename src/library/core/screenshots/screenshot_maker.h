#pragma once

#include "engine/maths/shapes.h"
#include "library/core/runners.h"
#include "library/values/either.h"

namespace engine {
class Camera;
class RenderTexture;
} // namespace engine

namespace library {

// Takes pictures of single objects, as large as they fit, with a camera of its own that lives with the target scene.
// The answer is what went wrong, or the picture.
class ScreenshotMaker {
public:
    // Where objects are photographed. The camera looks at it from 50 units before; the game keeps away from there.
    static constexpr float PlaceXY = 10000, PlaceZ = 10050;

    struct ScreenshotResult {
        Ref<RenderTexture> renderTexture;
        float scaleUsed = 0;
        Vector2 offsetUsed; // of the middle of the picture from the object, in the object's own size
    };

    ScreenshotMaker();

    // Nothing else gets into the picture. Afterwards the object is back at its place, but at the top of the scene and
    // with a scale of 1. `customBounds` is the part of the world to show in place of the object's whole look.
    Either<std::string, ScreenshotResult> TakeScreenShotByTeleportingItem(SceneObject& go, RenderTexture& renderTexture,
                                                                          Inactive inactiveRenderers,
                                                                          const Option<Bounds>& customBounds);
    // With what stands around it, and a tenth of margin.
    Either<std::string, Ref<RenderTexture>> TakeScreenShotByMovingCamera(SceneObject& go, RenderTexture& renderTexture,
                                                                         Inactive inactiveRenderers);

private:
    void Render(RenderTexture& renderTexture);

    Ref<Camera> screenshotCamera;
};

} // namespace library
