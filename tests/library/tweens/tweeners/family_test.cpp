#include "engine/loop/frame.h"
#include "engine/loop/time.h"
#include "engine/objects/world.h"
#include "library/tweens/tweeners/color_tweeners.h"
#include "library/tweens/tweeners/value_tweeners.h"

#include <gtest/gtest.h>

namespace library {

// Each is begun to go from 0 or black to 1 or white, and read half-way.
TEST(TweenerFamily, MovesItsProperties) {
    AnimatorController controller;
    controller.m_Parameters = {{"Power", ParameterType::Float}};
    controller.m_Layers = {{.name = "Body", .states = {{.name = "Rest"}}}};
    static constexpr Color Black{0, 0, 0, 0}, White{1, 1, 1, 1};
    struct Case {
        const char* name;
        void (*begin)(SceneObject& host);
        float (*read)(SceneObject& host);
    };
    Time::FollowFrames();
    for (const Case& c : {
             Case{"volume", [](SceneObject& o) { TweenAudioVolume::Begin(o, 1, 0, 1); },
                  [](SceneObject& o) { return o.Get<SoundSource>()->m_Volume; }},
             Case{"camera",
                  [](SceneObject& o) {
                      TweenCameraRect::Begin(o, 1, {}, {0, 0, 1, 1});
                  },
                  [](SceneObject& o) { return o.Get<Camera>()->m_Viewport.width; }},
             Case{"radius", [](SceneObject& o) { TweenParticleShapeRadius::Begin(o, 1, 0, 1); },
                  [](SceneObject& o) { return o.Get<Particles>()->m_Shape.radius; }},
             Case{"animator", [](SceneObject& o) { TweenAnimatorFloat::Begin(*o.Get<Animator>(), 0, 1, 1, "Power"); },
                  [](SceneObject& o) { return o.Get<Animator>()->GetFloat("Power"); }},
             Case{"sprite", [](SceneObject& o) { TweenSpriteColor::Begin(o, 1, Black, White); },
                  [](SceneObject& o) { return o.Get<SpriteRenderer>()->m_Color.a; }},
         }) {
        SceneObject& host = World::Create(c.name);
        host.Add<SoundSource>();
        host.Add<Camera>();
        host.Add<Particles>();
        host.Add<Animator>().m_Controller = &controller;
        host.Add<SpriteRenderer>();
        c.begin(host);
        RunFrame(0.5);
        EXPECT_NEAR(c.read(host), 0.5f, 1e-3f) << c.name;
        World::Clear();
    }
}

} // namespace library
