/*
 * Runs particle systems for a set number of fixed frames and then checks how many particles live,
 * how old they are, where they are and what colour they have. Systems begin to play without a call
 * to Play, so a test sets the fields first and then calls Run. Counts follow from bursts, rate,
 * lifetime and limit, while random values are checked by range or by fixing the seed. The last
 * test compares a drawn picture with a stored one.
 */
#include "engine/motion/particles.h"

#include "../drawing/drawing_test_base.h"
#include "engine/data/document.h"
#include "engine/motion/particles_renderer.h"
#include "engine/play/frame.h"

namespace engine {

class Particles_ : public DrawingTest {
protected:
    // Emits nothing by itself: with no rate and no loop, a test sees just the particles that it
    // asks for.
    static Particles& Make(SceneObject& host) {
        auto& particles = host.Add<Particles>();
        particles.m_Rate = 0;
        particles.m_Loop = false;
        particles.m_Duration = 0.5f;
        return particles;
    }
    static void Run(float seconds, float frame = 0.05f) {
        // Rounds the quotient, because 0.3f / 0.05f may come out just below 6 and would otherwise
        // lose a frame.
        for (int i = 0; i < std::lround(seconds / frame); i++) RunFrame(frame);
    }
};

TEST_F(Particles_, AOneShotPlaysUntilItsLastParticleIsGone) {
    Particles& particles = Make(World::Create("Foam"));
    particles.m_Bursts = {{0, 41.4f}, {0.25f, 2}};
    particles.m_Lifetime = 1;
    Run(0.1f);
    EXPECT_EQ(particles.Live().size(), 41u);
    Run(0.2f);
    EXPECT_EQ(particles.Live().size(), 43u);
    // Now at 1.1 s, the 41 particles from time 0 have outlived their 1 s and the two from 0.25 s
    // have not. They keep the system playing although its duration of 0.5 s is over; at 1.4 s they
    // are gone too.
    Run(0.8f);
    EXPECT_EQ(particles.Live().size(), 2u);
    EXPECT_TRUE(particles.IsPlaying());
    Run(0.3f);
    EXPECT_FALSE(particles.IsPlaying());
    particles.Play();
    Run(0.1f);
    EXPECT_EQ(particles.Live().size(), 41u);
}

TEST_F(Particles_, ABurstNeedsNoDuration) {
    Particles& particles = Make(World::Create("Pop"));
    particles.m_Bursts = {{0, 20}};
    particles.m_Duration = 0;
    Run(0.1f);
    EXPECT_EQ(particles.Live().size(), 20u);
}

TEST_F(Particles_, TheRateIsIndependentOfTheFrameRate) {
    Particles& slow = Make(World::Create("a"));
    slow.m_Loop = true;
    slow.m_Rate = 20;
    slow.m_Lifetime = 10;
    slow.m_MaxCount = 35;
    Run(1, 0.25f);
    ASSERT_EQ(slow.Live().size(), 20u);
    // Each 0.25 s frame emits five particles, but they are spaced as if emitted every 0.05 s. The
    // oldest comes first with age 0.95 and the twentieth has age 0.
    for (size_t i = 0; i < 20; i++) EXPECT_NEAR(slow.Live()[i].age, 0.95f - 0.05f * static_cast<float>(i), 1e-4);
    // A rate of 20 would make 40 particles in two seconds, and none has died yet, so the limit of
    // 35 decides.
    Run(1);
    EXPECT_EQ(slow.Live().size(), 35u);

    slow.m_Emission = false; // live particles keep moving
    Run(1);
    EXPECT_EQ(slow.Live().size(), 35u);
    EXPECT_TRUE(slow.IsPlaying());
    slow.Host().SetActive(false);
    EXPECT_FALSE(slow.IsPlaying());
    slow.m_Emission = true;
    slow.Host().SetActive(true); // restarts
    // Just the 0.1 * 20 = 2 new particles are left, so the restart has dropped the 35 old ones.
    Run(0.1f);
    EXPECT_EQ(slow.Live().size(), 2u);
}

TEST_F(Particles_, PlayAndStopAffectDescendants) {
    SceneObject& host = World::Create("Fire");
    Particles &fire = Make(host), &smoke = Make(World::Create("Smoke", &host));
    for (Particles* one : {&fire, &smoke}) {
        // Without this, both systems would start on their own and Play(false) couldn't show that
        // it leaves the child alone.
        one->Stop();
        one->m_Bursts = {{0, 5}};
    }
    fire.Play(false);
    Run(0.05f);
    EXPECT_FALSE(smoke.IsPlaying());
    fire.Play();
    Run(0.05f);
    EXPECT_EQ(smoke.Live().size(), 5u);
    fire.Stop(true, true);
    EXPECT_FALSE(fire.IsPlaying() || smoke.IsPlaying());
}

TEST_F(Particles_, TheSameSeedGivesTheSameParticles) {
    std::string flights[2];
    for (std::string& flight : flights) {
        // Both flights draw from the same starting state. The first Dust remains in the world
        // during the second flight and must not disturb its values.
        Random::Game().Seed(7);
        Particles& particles = Make(World::Create("Dust"));
        particles.m_Rate = 30;
        particles.m_Noise = 1;
        particles.m_StartColor = ParticleColor({1, 0, 0}, {0, 0, 1});
        Run(0.4f);
        for (const Particle& p : particles.Live())
            flight += std::to_string(p.at.x) + " " + std::to_string(p.at.y) + " " + std::to_string(p.color.r) + "\n";
    }
    EXPECT_EQ(flights[0], flights[1]);
    // 30 per second for 0.4 s makes 12 lines, which also rules out that two empty strings were
    // compared.
    EXPECT_EQ(std::ranges::count(flights[0], '\n'), 12);
}

TEST_F(Particles_, TheirStartColorFollowsItsMode) {
    Gradient green({{{0, 0, 0}, 0}, {{0, 1, 0}, 1}}, {}), blue({{{0, 0, 0}, 0}, {{0, 0, 1}, 1}}, {});
    ParticleColor color({1, 0, 0}, {1, 1, 1});
    color.minGradient = green, color.maxGradient = blue;
    Random random(1);
    struct Case {
        ParticleColorMode mode;
        Color from, to; // the expected range, halfway through a loop
    };
    // The single modes use the max side: white for Color, and blue at 0.5 for Gradient.
    // RandomColor picks a random place on the max gradient whatever the time is, so its range is
    // all of black to blue.
    for (const Case& c : {Case{ParticleColorMode::Color, {1, 1, 1}, {1, 1, 1}},
                          {ParticleColorMode::Gradient, {0, 0, 0.5f}, {0, 0, 0.5f}},
                          {ParticleColorMode::TwoColors, {1, 0, 0}, {1, 1, 1}},
                          {ParticleColorMode::TwoGradients, {0, 0.5f, 0}, {0, 0, 0.5f}},
                          {ParticleColorMode::RandomColor, {0, 0, 0}, {0, 0, 1}}}) {
        color.mode = c.mode;
        Color one = color.Draw(random, 0.5f), other = color.Draw(random, 0.5f);
        EXPECT_EQ(one == other, c.from == c.to) << static_cast<int>(c.mode);
        // Blue differs in each case that has a range, so it tells how far the draw lies between
        // the ends, and red and green must lie equally far. For TwoGradients, blue 0.2 gives part
        // 0.4 and so green 0.3. Equal ends would divide by zero and take 0.
        float part = c.from == c.to ? 0 : (one.b - c.from.b) / (c.to.b - c.from.b);
        EXPECT_TRUE(part >= 0 && part <= 1);
        EXPECT_NEAR(one.r, Lerp(c.from, c.to, part).r, 1e-5);
        EXPECT_NEAR(one.g, Lerp(c.from, c.to, part).g, 1e-5);
    }
}

TEST_F(Particles_, WorldSpaceParticlesDoNotFollowTheirObject) {
    SceneObject& host = World::Create("Rocket");
    Particles& particles = Make(host);
    particles.m_Bursts = {{0, 20}};
    particles.m_StartSpeed = 0;
    particles.m_InWorld = true;
    Run(0.05f);
    host.SetPosition({100, 0, 5});
    Run(0.05f);
    Bounds bounds = particles.GetRenderer().WorldBounds();
    EXPECT_EQ(bounds.center.z, 5) << "the depth that cameras sort by";
    EXPECT_LT(bounds.Max().x, 1);
    // The same particles now count as relative to their object, so their bounds move to x = 100
    // without another frame.
    particles.m_InWorld = false;
    EXPECT_GT(particles.GetRenderer().WorldBounds().Min().x, 99);
}

TEST_F(Particles_, ReadFromData) {
    Faults faults;
    Json json(R"({ "m_StartSize": [0.1, 0.3], "m_Shape": { "kind": "Box", "box": [2, 3] },
        "m_StartColor": { "mode": "TwoColors", "min": "#ff0000", "max": "#00ff00" }, "m_Bursts": [{ "count": 4 }],
        "m_SizeOverLife": { "m_Keys": [{ "time": 0 }, { "time": 1, "value": 1 }] } })");
    Particles& particles = World::Create("Read").Add<Particles>();
    DocumentReader(json.Root(), &faults).Record(particles.GetClass().fields, &particles);
    // The message is evaluated only on failure, so front() isn't called on an empty list.
    EXPECT_TRUE(faults.empty()) << faults.front();
    EXPECT_EQ(particles.m_StartSize.max, 0.3f);
    EXPECT_EQ(particles.m_Shape.box, Vector3(2, 3, 1));
    EXPECT_EQ(particles.m_StartColor.min, Color(1, 0, 0));
    EXPECT_EQ(particles.m_Bursts[0].count, 4);
}

// Three fountains: plain, tinted and shrinking, and rotated with its object.
TEST_F(Particles_, MatchTheReferenceImage) {
    OpenScreen();
    Random::Game().Seed(3);
    for (int i = 0; i < 3; i++) {
        Particles& particles = Put("Fountain", {-1.8f + 1.8f * static_cast<float>(i), -1, 0}).Add<Particles>();
        particles.m_Sprite = &Tile();
        particles.m_Rate = 15;
        particles.m_StartSize = {0.2f, 0.5f};
        particles.m_StartSpeed = {2, 3};
        particles.m_StartTurn = {0, 90};
        particles.m_Gravity = 2;
        particles.m_Shape = {ParticleShapeKind::Cone, 0.1f, 15};
        if (i == 1) {
            particles.m_ColorOverLife = Gradient({{{1, 1, 1}, 0}, {{1, 0.2f, 0.2f}, 1}}, {{1, 0.5f}, {0, 1}});
            particles.m_SizeOverLife = {{0, 0.2f, 0, 3}, {0.3f, 1}, {1, 0.3f}};
        }
        if (i == 2) particles.Host().SetAngles({0, 0, 40});
    }
    // These systems don't come from Make, so fields not set above, such as the loop and the
    // duration, have their defaults.
    Run(1.5f);
    ExpectPicture("particles");
}

} // namespace engine
