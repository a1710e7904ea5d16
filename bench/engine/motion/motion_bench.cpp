#include "engine/basics/time.h"
#include "engine/motion/animator.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/particles.h"
#include "engine/objects/world.h"

#include <benchmark/benchmark.h>

namespace engine {

namespace {

// A figure of 20 limbs, and a clip that moves two properties of each, with five keys a curve.
SceneObject& MakeFigure() {
    SceneObject& root = World::Create("Figure");
    SceneObject* parent = &root;
    for (int i = 0; i < 20; i++) parent = &World::Create("Limb" + std::to_string(i), i % 4 ? parent : &root);
    return root;
}

std::shared_ptr<Clip> MakeClip() {
    std::string text = R"({ "loop": true, "curves": {)";
    SceneObject& figure = MakeFigure();
    std::string before;
    auto add = [&](auto&& self, SceneObject& object, const std::string& path) -> void {
        for (SceneObject* child : object.Children()) {
            std::string own = path + child->Name();
            text += before + "\"" + own + R"(": { "turn": [[0, 0], [0.2, 20], [0.5, -10], [0.8, 5], [1, 0]],
                                                  "y": [[0, 0], [0.2, 1], [0.5, 0.5], [0.8, 0.2], [1, 0]] })";
            before = ",";
            self(self, *child, own + "/");
        }
    };
    add(add, figure, "");
    World::DestroyNow(&figure);
    return Clip::Read(Json(text + "} }").Root());
}

} // namespace

// A frame of 20 characters with 40 curves each.
static void TwentyClipPlayers(benchmark::State& state) {
    auto clip = MakeClip();
    for (int i = 0; i < 20; i++) MakeFigure().Add<ClipPlayer>().m_Clip = clip.get();
    World::ForEach<ClipPlayer>(false, [](ClipPlayer& player) { player.Play(); });
    for (auto _ : state) {
        Time::Advance(1.0 / 60);
        World::StepMotion();
    }
    World::Clear();
}
BENCHMARK(TwentyClipPlayers)->Unit(benchmark::kMicrosecond);

// The same with three layers, one of which partly overrides the others.
static void TwentyAnimators(benchmark::State& state) {
    AnimatorController controller;
    auto clip = MakeClip();
    for (float weight : {1.0f, 0.5f, 0.0f})
        controller.m_Layers.push_back(
            {"", weight, {{.name = "Idle", .clips = {{{}, clip->Content(), controller.m_ClipCount++}}}}, {}});
    for (int i = 0; i < 20; i++) MakeFigure().Add<Animator>().m_Controller = &controller;
    for (auto _ : state) {
        Time::Advance(1.0 / 60);
        World::StepMotion();
    }
    World::Clear();
}
BENCHMARK(TwentyAnimators)->Unit(benchmark::kMicrosecond);

static void AThousandParticles(benchmark::State& state) {
    for (int i = 0; i < 20; i++) {
        auto& particles = World::Create("Dust").Add<Particles>();
        particles.m_Rate = 50;
        particles.m_Gravity = 1;
        particles.m_Noise = 1;
    }
    for (int i = 0; i < 60; i++) Time::Advance(1.0 / 60), World::StepMotion();
    for (auto _ : state) {
        Time::Advance(1.0 / 60);
        World::StepMotion();
    }
    World::Clear();
}
BENCHMARK(AThousandParticles)->Unit(benchmark::kMicrosecond);

} // namespace engine
