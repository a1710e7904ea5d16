/*
 * Runs the drawing phase: for each camera it calls the steps before rendering, collects the
 * renderers in view, tells components about visibility, and then fills a DrawList that Gpu draws.
 * Frame does this for the enabled cameras and ends with the screen passes, while Render does it
 * for one camera without touching visibility. List and PaintScreen only read the scene and call no
 * steps. Steps can destroy objects, so renderers are held as Ref and tested again after steps have
 * run. The g_Frame counter marks what was seen, which lets Frame find the renderers that no camera
 * showed.
 */
#include "engine/drawing/drawing.h"

#include "engine/basics/console.h"
#include "engine/basics/registration.h"
#include "engine/basics/time.h"
#include "engine/data/files.h"
#include "engine/data/resources.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/file_texture.h"
#include "engine/drawing/gpu.h"
#include "engine/drawing/line_renderer.h"
#include "engine/drawing/mesh_renderer.h"
#include "engine/drawing/picture_preloader.h"
#include "engine/drawing/skinned_mesh_renderer.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/drawing/text_renderer.h"
#include "engine/objects/world.h"
#include "engine/window/screen.h"

#include <map>

namespace engine {

namespace {

std::vector<std::function<void(DrawList&)>> g_ScreenPasses;
bool g_ShowFrames = true;
int64_t g_Frame = 0;
PicturePreloader g_Preloader;

// A file's Sprite and Texture assets share one texture, so that it is rasterised once.
std::shared_ptr<FileTexture> LoadTexture(const std::filesystem::path& file) {
    // Weak pointers let a texture go once its last asset is gone; the next request then reads the
    // file again.
    static std::map<std::string, std::weak_ptr<FileTexture>> loaded;
    std::shared_ptr<FileTexture> texture = loaded[file].lock();
    if (!texture) loaded[file] = texture = std::make_shared<FileTexture>(ReadFile(file).value_or(""));
    return texture;
}

std::shared_ptr<Sprite> LoadSprite(const std::filesystem::path& file) {
    std::shared_ptr<FileTexture> texture = LoadTexture(file);
    Vector2 pivot = texture->Head().pivot;
    return std::make_shared<Sprite>(texture, Rect{0, 0, texture->Size().x, texture->Size().y}, pivot);
}

// Calls a step on those of the object's components that override it.
template <class Step>
void CallStep(const SceneObject& object, uint32_t hook, Step&& step) {
    bool any = std::ranges::any_of(object.Components(), [hook](Component* c) { return c->GetClass().hooks & hook; });
    if (!any) return;
    object.ForEach<Component>(In::Object, [&](Component& component) {
        // Tested right before each call, because the step of an earlier component may have
        // disabled this one.
        if (component.GetClass().hooks & hook && component.ActiveAndEnabled())
            World::Guard(component, [&] { step(component); });
    });
}

using Renderers = std::vector<Ref<Renderer>>;

Renderers InView(const Camera& camera) {
    Rect view = camera.WorldView();
    // The second term takes m_Near off again, so far is the camera's z plus m_Far: at z -10 with
    // the default range, the limits are -1010 and 990.
    float near = camera.Host().Position().z + camera.m_Near, far = near - camera.m_Near + camera.m_Far;
    Renderers seen;
    auto addIfVisible = [&](const Renderer& renderer) {
        // Each layer is one bit of the mask: layer 3 is tested with 8.
        if (!(camera.m_Layers & 1u << renderer.Host().m_Layer) || !renderer.ShowsTo(camera)) return false;
        Bounds bounds = renderer.WorldBounds();
        Vector3 min = bounds.Min(), size = bounds.Size();
        return view.Overlaps({min.x, min.y, size.x, size.y}) && min.z <= far && min.z + size.z >= near;
    };
    for (const Ref<Renderer>& renderer : Renderer::All())
        World::Guard(*renderer, [&] {
            if (addIfVisible(*renderer)) seen.push_back(renderer);
        });
    return seen;
}

void NotifyBeforeDrawn(Camera& camera, const Renderers& seen) {
    for (const Ref<Renderer>& renderer : seen)
        if (renderer)
            CallStep(renderer->Host(), hooks::BeforeDrawn, [&camera](Component& c) { c.BeforeDrawnStep(camera); });
}

// Sorts from far to near.
void Sort(Renderers& renderers) {
    // Must come before sorting, since the comparison dereferences both sides.
    std::erase_if(renderers, [](const Ref<Renderer>& renderer) { return !renderer; });
    std::ranges::sort(renderers, [](const Ref<Renderer>& a, const Ref<Renderer>& b) {
        float farther = a->Depth() - b->Depth();
        // Equal depths fall back to the hash code, as this sort alone would leave their order
        // open.
        return farther != 0 ? farther > 0 : a->HashCode() < b->HashCode();
    });
}

void Fill(DrawList& list, const Camera& camera, Renderers seen) {
    Sort(seen);
    list.Begin(camera.PixelsPerUnit());
    // A renderer that fails halfway may leave a clip open, which would also cut off those drawn
    // after it.
    for (const Ref<Renderer>& renderer : seen)
        if (!World::Guard(*renderer, [&] { renderer->Draw(list); })) list.EndClips();
}

void Paint(const Camera& camera, Renderers seen, const GpuTarget* screen) {
    static DrawList list; // static to reuse its memory
    Fill(list, camera, std::move(seen));
    // The camera's own target takes precedence; a null target stands for the window's screen.
    const GpuTarget* target = camera.m_Target ? camera.m_Target->Target() : screen;
    DrawView view{target, camera.PixelArea(), camera.FromView().Inverse()};
    // A target is cleared even with a transparent background, or its previous picture would show
    // through. On the screen, such a camera keeps what the cameras before it painted.
    if (camera.m_Background.a > 0 || camera.m_Target) Gpu::Clear(view, camera.m_Background);
    Gpu::Draw(list, view);
    if (camera.m_Target) target->Finish();
}

void PaintPasses(const GpuTarget* screen) {
    static DrawList list;
    list.Begin(1);
    for (const auto& draw : g_ScreenPasses) {
        // A failing pass is reported and its clips are closed, so the later passes still run;
        // triangles it had already added stay in the list.
        try {
            draw(list);
        } catch (...) {
            Console::Write(std::current_exception());
            list.EndClips();
        }
    }
    Vector2 size = Screen::Size();
    // The matrix scales pixels to the 0 to 1 range of the view: on a screen 1280 wide, x 640
    // becomes 0.5.
    Gpu::Draw(list, {screen, {0, 0, size.x, size.y}, {{1 / size.x, 0, 0}, {0, 1 / size.y, 0}, {0, 0, 1}, {}}});
}

void ClearScreen(const GpuTarget* screen) {
    Gpu::Clear({screen, {0, 0, Screen::Size().x, Screen::Size().y}, {}}, {0, 0, 0, 1});
}

} // namespace

static void AddPictureAssets() {
    Resources::AddKind<Texture>("pictures", LoadTexture);
    Resources::AddKind<Sprite>("pictures", LoadSprite);
}
AT_REGISTRATION(AddPictureAssets)

void Drawing::AddScreenPass(std::function<void(DrawList&)> draw) { g_ScreenPasses.push_back(std::move(draw)); }
void Drawing::ShowFrames(bool show) { g_ShowFrames = show; }

void Drawing::Frame() {
    // Advances before the cameras run, so that marks from the last frame no longer match.
    g_Frame++;
    bool shows = Gpu::Ready() && g_ShowFrames;
    if (shows) g_Preloader.Step(); // first: the driver would finish painting before it changed an atlas page
    if (shows) ClearScreen(nullptr);
    for (const Ref<Camera>& camera : Camera::All())
        if (camera) Show(*camera, shows);
    if (shows) PaintPasses(nullptr);
    if (Gpu::Ready()) Gpu::ReportError();
    // Waits until all cameras are done, since one that misses a renderer says nothing about the
    // others. Loops over a copy, because the steps may create or destroy renderers.
    for (const Ref<Renderer>& renderer : Renderers(Renderer::All()))
        if (renderer && renderer->m_SeenInFrame != g_Frame) NotifyVisible(*renderer, false);
    // Covers renderers that were disabled on an object that is still active; one enabled again
    // since then is left out.
    for (const Ref<Renderer>& renderer : Renderer::TakeDisabled())
        if (renderer && !renderer->Enabled() && renderer->Host().Active()) NotifyVisible(*renderer, false);
}

void Drawing::Show(Camera& camera, bool onScreen) {
    // Runs before InView, so that a step that moves the camera or changes its settings affects
    // this very picture.
    CallStep(camera.Host(), hooks::BeforeRender, [](Component& c) { c.BeforeRenderStep(); });
    Renderers seen = InView(camera);
    for (const Ref<Renderer>& renderer : seen) {
        if (!renderer) continue; // destroyed by an earlier renderer's step
        renderer->m_SeenInFrame = g_Frame;
        NotifyVisible(*renderer, true);
    }
    NotifyBeforeDrawn(camera, seen);
    // A camera with a target paints even while frames aren't shown; the others need the screen.
    if (camera.m_Target ? Gpu::Ready() : onScreen) Paint(camera, std::move(seen), nullptr);
}

void Drawing::NotifyVisible(Renderer& renderer, bool visible) {
    // A renderer that was disabled meanwhile is notified again.
    bool changed = renderer.m_Visible != visible || renderer.m_ReportedVisible != visible;
    // Both fields are set before the steps run, so the new state is already in place during them.
    renderer.m_Visible = renderer.m_ReportedVisible = visible;
    if (!changed) return;
    CallStep(renderer.Host(), hooks::Visibility, [visible](Component& c) {
        if (visible)
            c.BecameVisibleStep();
        else
            c.BecameInvisibleStep();
    });
}

// Sets no m_SeenInFrame, so a renderer seen only by this call still counts as invisible at the end
// of Frame.
void Drawing::Render(Camera& camera) {
    CallStep(camera.Host(), hooks::BeforeRender, [](Component& c) { c.BeforeRenderStep(); });
    Renderers seen = InView(camera);
    NotifyBeforeDrawn(camera, seen);
    if (Gpu::Ready()) Paint(camera, std::move(seen), nullptr);
}

void Drawing::List(const Camera& camera, DrawList& list) { Fill(list, camera, InView(camera)); }

void Drawing::PaintScreen(const GpuTarget* screen) {
    ClearScreen(screen);
    // Cameras with a target are skipped, so their textures keep the picture painted last.
    for (const Ref<Camera>& camera : Camera::All())
        if (!camera->m_Target) Paint(*camera, InView(*camera), screen);
    PaintPasses(screen);
}

} // namespace engine
