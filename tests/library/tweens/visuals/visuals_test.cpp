#include "engine/drawing/camera.h"
#include "engine/drawing/text_renderer.h"
#include "engine/motion/animator.h"
#include "engine/motion/particles.h"
#include "engine/objects/world.h"
#include "engine/play/frame.h"
#include "engine/window/screen.h"
#include "library/tweens/visuals/animator_value_randomizer.h"
#include "library/tweens/visuals/enable_on_visible.h"
#include "library/tweens/visuals/object_sheduled_destructor.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace library {

namespace {

class Visuals : public testing::Test {
protected:
    void TearDown() override { World::Clear(); }
    static void Run(float seconds) {
        for (int i = 0; i < std::lround(seconds * 50); i++) RunFrame(0.02);
    }
};

} // namespace

TEST_F(Visuals, DestructorsStopTheParticlesFirst) {
    Ref<SceneObject> foam = &World::Create("foam");
    auto& particles = World::Create("bubbles", foam.Get()).Add<Particles>();
    auto& destructor = foam->Add<ParticlesObjectSheduledDestructor>();
    destructor.SetStopEmitionAfterTime(0.5f);
    destructor.SetDestructAfterTime(1);
    Run(0.4f);
    EXPECT_TRUE(particles.m_Emission);
    Run(0.2f);
    EXPECT_FALSE(particles.m_Emission);
    particles.m_Emission = true; // emission is stopped only once
    Run(0.3f);
    EXPECT_TRUE(foam && particles.m_Emission);
    Run(0.2f);
    EXPECT_FALSE(foam);
}

TEST_F(Visuals, DestructorsUseTheGamesDestroyFunction) {
    int destroyed = 0;
    auto usual = std::exchange(ObjectSheduledDestructor::Destroy, [&destroyed](SceneObject&) { destroyed++; });
    World::Create("foam").Add<ObjectSheduledDestructor>().SetDestructAfterTime(0.01f);
    RunFrame(0.1); // five physics steps
    EXPECT_EQ(destroyed, 1);
    ObjectSheduledDestructor::Destroy = usual;
}

TEST_F(Visuals, ObjectsAreActiveWhileACameraSeesThem) {
    for (bool preInitialization : {false, true}) {
        auto& camera = World::Create("camera").Add<Camera>();
        SceneObject& sign = World::Create("sign");
        SceneObject& lights = World::Create("lights");
        sign.Add<TextRenderer>().m_Text = "open";
        sign.SetPosition({100, 0});
        auto& switcher = sign.Add<EnableOnVisible>();
        switcher.SetEnabled(false);
        switcher.m_Object = {&lights};
        switcher.m_PreInitialization = preInitialization;
        switcher.SetEnabled(true);
        Run(0.5f);
        EXPECT_EQ(lights.ActiveSelf(), preInitialization);
        Run(0.6f);
        EXPECT_FALSE(lights.ActiveSelf());
        camera.Host().SetPosition({100, 0});
        Run(0.1f);
        EXPECT_TRUE(lights.ActiveSelf() && switcher.IsVisible());
        camera.Host().SetPosition({0, 0});
        Run(0.1f);
        EXPECT_FALSE(lights.ActiveSelf() || switcher.IsVisible());
        World::Clear();
    }
}

TEST_F(Visuals, IdleMovesTakeTurns) {
    AnimatorController controller;
    controller.m_Parameters = {{"Idle", ParameterType::Int}};
    controller.m_Layers = {{.name = "Body", .states = {{.name = "Rest"}}}};
    auto& animator = World::Create("child").Add<Animator>();
    animator.m_Controller = &controller;
    AnimatorValueRandomizer randomizer;
    randomizer.parameterName = "Idle";
    randomizer.maxValue = 2;
    for (int round = 0; round < 5; round++) {
        std::vector<int> values;
        for (int i = 0; i < 3; i++) {
            randomizer.SetRandomValue(animator);
            values.push_back(animator.GetInt("Idle"));
        }
        std::ranges::sort(values);
        EXPECT_EQ(values, (std::vector<int>{0, 1, 2}));
    }
}

} // namespace library
