#include "library/core/screenshots/screenshot_maker.h"

#include "engine/drawing/camera.h"
#include "engine/drawing/mesh_renderer.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/world.h"
#include "library/core/geometry/vectors.h"
#include "library/core/log.h"
#include "library/core/renderer_bounds.h"

namespace library {

static constexpr float CameraSize = 0.25f, Margin = 1.1f;

static Option<Bounds> BoundsOf(const SceneObject& go, Inactive inactive) {
    In in = inactive == Inactive::Include ? In::Below : In::ActiveBelow;
    std::vector<Renderer*> renderers;
    go.ForEach<MeshRenderer>(in, [&](Renderer& one) { renderers.push_back(&one); });
    go.ForEach<SpriteRenderer>(in, [&](Renderer& one) { renderers.push_back(&one); });
    return CombinedBounds(renderers);
}

static float LongestSide(const Bounds& box) { return std::max(box.Size().x, box.Size().y); }

static std::string NoRenderers(const SceneObject& go) {
    Log::Error("No renderers found on " + go.Name() + "!", &go);
    return "NO RENDERERS";
}

ScreenshotMaker::ScreenshotMaker() {
    SceneObject& object = World::Create("ScreenshotCamera");
    object.SetPosition({PlaceXY, PlaceXY, PlaceZ - 50});
    screenshotCamera = &object.Add<Camera>();
    screenshotCamera->SetEnabled(false); // renders only on demand
    screenshotCamera->m_Size = CameraSize;
    screenshotCamera->m_Depth = 20;
    screenshotCamera->m_Near = 0.3f;
    screenshotCamera->m_Background = {0.18f, 0.52f, 1, 0};
}

void ScreenshotMaker::Render(RenderTexture& renderTexture) {
    screenshotCamera->m_Target = &renderTexture;
    screenshotCamera->Render();
    screenshotCamera->m_Target = nullptr;
}

Either<std::string, ScreenshotMaker::ScreenshotResult>
ScreenshotMaker::TakeScreenShotByTeleportingItem(SceneObject& go, RenderTexture& renderTexture,
                                                 Inactive inactiveRenderers, const Option<Bounds>& customBounds) {
    SceneObject& camera = screenshotCamera->Host();
    Vector3 home = go.Position();
    go.SetParent(nullptr);
    go.SetPosition({PlaceXY, PlaceXY, PlaceZ});
    auto moved = [&](const Bounds& box) { return Bounds{box.center - home + camera.Position(), box.extents}; };
    auto bounds = customBounds ? customBounds.Map(moved) : BoundsOf(go, inactiveRenderers);
    if (!bounds || LongestSide(*bounds) <= 0) {
        go.SetPosition(home);
        return NoRenderers(go);
    }
    float scale = 2 * screenshotCamera->m_Size / LongestSide(*bounds);
    Vector3 middle = WithZ(camera.LocalPoint(bounds->center), 0);
    go.SetLocalScale(Vector3::One() * scale);
    go.SetPosition(WithZ(camera.WorldPoint(middle * -scale), PlaceZ));
    Render(renderTexture);
    go.SetPosition(home);
    go.SetLocalScale(Vector3::One());
    return ScreenshotResult{&renderTexture, scale, (bounds->center - camera.Position()).XY()};
}

Either<std::string, Ref<RenderTexture>> ScreenshotMaker::TakeScreenShotByMovingCamera(SceneObject& go,
                                                                                      RenderTexture& renderTexture,
                                                                                      Inactive inactiveRenderers) {
    auto bounds = BoundsOf(go, inactiveRenderers);
    if (!bounds) return NoRenderers(go);
    SceneObject& camera = screenshotCamera->Host();
    Vector3 home = camera.Position();
    screenshotCamera->m_Size = LongestSide(*bounds) * 0.5f * Margin;
    camera.SetPosition(WithZ(go.WorldPoint(WithZ(go.LocalPoint(bounds->center), 0)), go.Position().z - 100));
    Render(renderTexture);
    screenshotCamera->m_Size = CameraSize;
    camera.SetPosition(home);
    return Ref<RenderTexture>(&renderTexture);
}

} // namespace library
