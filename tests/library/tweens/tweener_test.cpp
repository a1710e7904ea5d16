#include "library/tweens/tweener.h"

#include "engine/basics/console.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/interface/rectangle.h"
#include "engine/interface/shadow.h"
#include "engine/interface/sprite_graphic.h"
#include "engine/objects/world.h"
#include "library/tweens/tween_timeline.h"

#include <gtest/gtest.h>

namespace library {

TEST(Tweens, RoundIntegersAccordingToTheirOps) {
    EXPECT_EQ(TweenOps::intRounded.lerp(0, 3, 0.6f), 2);
    EXPECT_EQ(TweenOps::intRounded.lerp(0, 5, 0.5f), 2);
    EXPECT_EQ(TweenOps::intFloored.lerp(0, 3, 0.6f), 1);
    EXPECT_EQ(TweenOps::intCeiled.lerp(0, 3, 0.6f), 2);
}

TEST(Tweens, WithoutADurationAreAtTheirEnds) {
    ConsoleRecord log;
    Tween<float> absolute(2, 5, false, Eases::linear, TweenOps::float_, -1);
    EXPECT_EQ(log.Count("Got tween duration < 0, forcing to 0!", Severity::Warning), 1);
    Tween<float> relative(2, 5, true, Eases::linear, TweenOps::float_, 0);
    EXPECT_EQ(absolute.eval(0, 0, true), 5);
    EXPECT_EQ(absolute.eval(0, 0, false), 2);
    EXPECT_EQ(absolute.evalAt(0), 5);
    EXPECT_EQ(relative.eval(0, 0, true), 5);
    EXPECT_EQ(relative.eval(0, 0, false), -3);
}

namespace {

class Tweeners : public testing::Test {
protected:
    SceneObject& m_Ball = World::Create("ball");
    void TearDown() override { World::Clear(); }
};

} // namespace

TEST_F(Tweeners, IncrementsAddUpForAnyStepSizes) {
    for (std::vector<float> times :
         {std::vector<float>{3}, {0.6f, 1.5f}, {0.25f, 0.75f, 1.75f}, {2, 0, 2}, {1, 0.25f, 3}}) {
        m_Ball.SetPosition({100, 0});
        auto timeline = TweenTimeline::builder()
                            .insert(0.5f, Tweener<>::tweenPositionRelative(&m_Ball, {10, 0}, Eases::quadOut, 1))
                            .insert(0, Tweener<>::tweenPositionRelative(&m_Ball, {0, 4}, Eases::linear, 1))
                            .build();
        for (float time : times) timeline->setTimePassed(time);
        EXPECT_LT(Distance(m_Ball.Position(), {110, 4}), 1e-4f) << times.size() << " steps to " << times.back();
        timeline->setTimePassed(0, false);
        EXPECT_LT(Distance(m_Ball.Position(), {110, 4}), 1e-4f);
    }
}

TEST_F(Tweeners, ContinueFromTheEndOfAnotherTweener) {
    auto first = Tweener<>::tweenPosition(&m_Ball, {1, 2}, Eases::linear, 1);
    auto second = Tweener<>::tweenPositionRelative(first, {0, 1}, Eases::linear, 1);
    EXPECT_EQ(second->ToString(), "Tweener[on ball, Tween[from (1, 2, 0) to (1, 3, 0) over 1s]]");
    TweenTimeline::sequential({first, second}).build()->setTimePassed(1.5f);
    EXPECT_EQ(m_Ball.Position(), Vector3(1, 2.5f));
}

TEST_F(Tweeners, WriteIntoCells) {
    for (auto [isRelative, value] : {std::pair(false, 2.0f), {true, 12.0f}}) {
        reactive::Ref<float> cell(10);
        Tween<float> tween(0, 4, isRelative, Eases::linear, TweenOps::float_, 1);
        single(Tweener<>::tweenValue(cell, tween, std::plus<float>()))->setTimePassed(0.5f);
        EXPECT_EQ(cell.value(), value);
    }
}

TEST_F(Tweeners, AnimateVisualProperties) {
    auto& rectangle = m_Ball.Add<Rectangle>();
    auto& picture = m_Ball.Add<SpriteGraphic>();
    auto& shadow = m_Ball.Add<Shadow>();
    auto& sprite = World::Create("sprite").Add<SpriteRenderer>();
    rectangle.SetAnchoredPosition({1, 1});
    Color red{1, 0, 0, 1}, blue{0, 0, 1, 1};
    auto place = Tweener<>::tweenAnchoredPositionRelative(&rectangle, {4, 0}, Eases::linear, 1);
    TweenTimeline::parallel({
                                place,
                                Tweener<>::tweenColor(&picture, red, blue, Eases::linear, 1),
                                Tweener<>::tweenColorAlpha(&picture, 0, 1, Eases::linear, 1),
                                Tweener<>::tweenFillAmount(&picture, 0, 1, Eases::linear, 1),
                                Tweener<>::tweenColor(&shadow, red, blue, Eases::linear, 1),
                                Tweener<>::tweenColor(&sprite, red, blue, Eases::linear, 1),
                            })
        .build()
        ->setTimePassed(0.25f);
    EXPECT_EQ(rectangle.AnchoredPosition(), Vector2(2, 1));
    EXPECT_EQ(picture.m_Color, (Color{0.75f, 0, 0.25f, 0.25f}));
    EXPECT_EQ(picture.m_FillAmount, 0.25f);
    EXPECT_EQ(shadow.m_Color, (Color{0.75f, 0, 0.25f, 1}));
    EXPECT_EQ(sprite.m_Color, (Color{0.75f, 0, 0.25f, 1}));
    auto next = Tweener<>::tweenAnchoredPositionRelative(place, {0, 2}, Eases::linear, 1);
    EXPECT_EQ(next->tween.end, Vector2(5, 3));
}

TEST_F(Tweeners, IgnoreADestroyedTarget) {
    auto tweener = Tweener<>::tweenScaleMultiply(&m_Ball, 2, Eases::linear, 1);
    tweener->applyStateAt(0.5f);
    EXPECT_EQ(m_Ball.LocalScale(), Vector3(1.5f, 1.5f, 1.5f));
    World::DestroyNow(&m_Ball);
    single(tweener)->setTimePassed(1);
}

} // namespace library
