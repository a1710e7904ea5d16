#include "engine/data/resources.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/skinned_mesh_renderer.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/drawing/text_renderer.h"
#include "engine/maths/random.h"
#include "engine/objects/world.h"
#include "engine/window/window.h"
#include "folders.h"

#include <benchmark/benchmark.h>

namespace engine {

namespace {

Vector3 Anywhere() {
    Random& random = Random::Game();
    return {random.Between(-8.0f, 8.0f), random.Between(-4.5f, 4.5f), random.Between(0.0f, 10.0f)};
}

SceneObject& Show(const std::string& picture, Vector3 at, SceneObject* parent = nullptr) {
    SceneObject& object = World::Create(picture, parent);
    object.SetLocalPosition(at);
    object.Add<SpriteRenderer>().m_Sprite = Resources::Load<Sprite>(picture);
    return object;
}

// Creates a skinned body and skirt, and eleven rigid parts.
void ShowCharacter() {
    SceneObject &person = Show("characters/child-body", Anywhere()), &chest = World::Create("Chest", &person);
    chest.SetLocalPosition({0, 1});
    for (const char* part :
         {"head", "hair", "eyes-open", "mouth", "upper-arm", "forearm", "hand", "thigh", "shin", "foot"})
        Show(std::string("characters/child-") + part, {0, 1, -0.1f}, &chest);
    for (int i = 0; i < 2; i++) {
        auto& skin = World::Create("Skin", &person).Add<SkinnedMeshRenderer>();
        skin.m_Bones = {&person, &chest};
        skin.m_Area = {-0.5f, -0.5f, 1, 1.5f};
        skin.CreationStep();
        Material& material = skin.OwnMaterial();
        material.m_IsSkin = true;
        material.m_MainTex = material.m_MainTex1 = Resources::Load<Texture>("characters/child-body");
    }
}

void FillScreen() {
    Resources::Open({ContentFolder(), TestsFolder() / "engine/showroom"});
    auto& camera = World::Create("Camera").Add<Camera>();
    camera.Host().m_Tag = "MainCamera";
    Show("rooms/entrance-wall", {0, 1.1f, 20});
    Show("rooms/entrance-floor", {0, -3.7f, 19});
    std::vector<std::string> things = Resources::List("pictures", "things");
    for (size_t i = 0; i < 500; i++) Show(things[i % things.size()], Anywhere());
    for (int i = 0; i < 20; i++) ShowCharacter();
    for (int i = 0; i < 10; i++) {
        SceneObject& text = World::Create("Text");
        text.SetPosition(Anywhere());
        text.Add<TextRenderer>().m_Text = "Who is ill today? " + std::to_string(i);
    }
}

// Moves everything a little, so that no cached transform stays valid.
void Stir() {
    static float way = 0;
    way += 0.001f;
    for (const Ref<Renderer>& renderer : Renderer::All()) {
        Vector3 at = renderer->Host().LocalPosition();
        renderer->Host().SetLocalPosition({at.x + std::sin(way) * 0.001f, at.y, at.z});
    }
}

// A room with 500 sprites, 20 characters, 10 texts: all the game's work to draw a frame, without the driver. A quarter
// of a frame is 4.2 ms.
void BusyScreen(benchmark::State& state) {
    Window::Open({.headless = true});
    FillScreen();
    Drawing::ShowFrames(false);
    DrawList list;
    Drawing::List(*Camera::Main(), list); // rasterises all pictures
    for (auto _ : state) {
        Stir();
        Drawing::Frame();
        Drawing::List(*Camera::Main(), list);
    }
    Drawing::ShowFrames(true);
    World::Clear();
    Window::Close();
    Resources::Close();
}
BENCHMARK(BusyScreen)->Unit(benchmark::kMillisecond);

// The same including this machine's graphics driver.
void BusyScreenDrawn(benchmark::State& state) {
    Window::Open({.headless = true});
    FillScreen();
    Drawing::Frame();
    for (auto _ : state) {
        Stir();
        Drawing::Frame();
        Window::Show();
    }
    World::Clear();
    Window::Close();
    Resources::Close();
}
BENCHMARK(BusyScreenDrawn)->Unit(benchmark::kMillisecond)->UseRealTime();

} // namespace

} // namespace engine
