#pragma once

#include "engine/maths/shapes.h"
#include "library/core/runners.h"
#include "library/values/either.h"

namespace engine {
class Camera;
class RenderTexture;
} // namespace engine

namespace library {

// Takes screenshots of single objects, as large as they fit, with its own camera, which lives as long as the target
// scene. Results are an error message or the picture.
class ScreenshotMaker {
public:
    // The position where objects are photographed, far from the game. The camera is 50 units in front of it.
    static constexpr float PlaceXY = 10000, PlaceZ = 10050;

    struct ScreenshotResult {
        Ref<RenderTexture> renderTexture;
        float scaleUsed = 0;
        Vector2 offsetUsed; // of the picture's centre from the object, at the object's own scale
    };

    ScreenshotMaker();

    // Photographs the object alone. Afterwards it is back at its position, but at the scene's root and with a scale of
    // 1. `customBounds` is the world area to show instead of the object's bounds.
    Either<std::string, ScreenshotResult> TakeScreenShotByTeleportingItem(SceneObject& go, RenderTexture& renderTexture,
                                                                          Inactive inactiveRenderers,
                                                                          const Option<Bounds>& customBounds);
    // Photographs the object with its surroundings, and a 10% margin.
    Either<std::string, Ref<RenderTexture>> TakeScreenShotByMovingCamera(SceneObject& go, RenderTexture& renderTexture,
                                                                         Inactive inactiveRenderers);

private:
    void Render(RenderTexture& renderTexture);

    Ref<Camera> screenshotCamera;
};

} // namespace library
