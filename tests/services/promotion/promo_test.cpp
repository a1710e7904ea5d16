#include "engine/data/resources.h"
#include "services/promotion/banner_tweeners.h"
#include "services/promotion/promo_settings.h"
#include "services/services_running_test.h"
#include "services/start/services.h"

namespace services {
namespace {

using ButtonType = PromoPopup::ButtonType;

class Promo : public ServicesRunningTest {
protected:
    static PromoPopup::Init Controller(ButtonType type, Ref<Sprite> sprite) {
        Ref<PromoPopup> view = *Services::Instance->GetObjectIfInitialized<PromoPopup>();
        return {*view, sprite, type, false, PromoPopup::ShowAt::Startup, KidLock::Instance};
    }
    static void Tap(Vector2 pixel) {
        Wait(0.5f);
        Touches::Down(0, pixel);
        Frames(2);
        Touches::Up(0);
        Wait(1);
    }
};

// The shipped content has no link, so a confirmed click needs no gate.
TEST_F(Promo, OnlyAConfirmedOfferCountsAsAClick) {
    constexpr Vector2 picture{640, 360}, close{1050, 585};
    struct Case {
        ButtonType type;
        Vector2 tapped;
        int clicks;
    };
    for (const Case& c : {Case{ButtonType::Download, picture, 1}, Case{ButtonType::Download, close, 0},
                          Case{ButtonType::OK, picture, 0}}) {
        PromoPopup::Init popup = Controller(c.type, Resources::Load<Sprite>("promotion/paper"));
        int clicks = 0;
        DisposableTracker tracker;
        Subscribe(popup.onClick, tracker, [&](const Unit&) { clicks++; });
        ASSERT_TRUE(popup.Show());
        Tap(c.tapped);
        EXPECT_EQ(clicks, c.clicks);
        EXPECT_FALSE(IsActive("PromoPopup(Clone)/Background"));
        EXPECT_FALSE(KidLock::Instance->isVisibleRx().value());
        tracker.Dispose();
    }
    EXPECT_EQ(m_Console.Errors(), 0);
}

TEST_F(Promo, APopupWithoutAPictureIsSkipped) {
    EXPECT_FALSE(Controller(ButtonType::Download, nullptr).Show());
    EXPECT_EQ(m_Console.Count("Sprite was not set", Severity::Error), 1);
}

TEST_F(Promo, ABannersBounceNeverPassesItsEnd) {
    SceneObject& art = World::Create("Art");
    art.Add<Rectangle>();
    auto& tweener = TweenAnchorMoreApps::Begin(art, 1, Vector3(), Vector3(1000, 0, 0), UITweener::Method::BounceIn);
    tweener.animationCurve = {};
    tweener.Sample(0.3636f, false);
    EXPECT_NEAR(tweener.position().x, 999.8f, 0.1f);
}

TEST_F(Promo, BannerTweenersTurnTheShorterWayOnRealTime) {
    Time::FollowFrames();
    SceneObject &first = World::Create("First"), &second = World::Create("Second");
    bool finished = false;
    TweenRotationMoreApps::Begin(first, 1, {0, 0, 270});
    TweenLocalRotationMoreApps::Begin(second, 1, {0, 0, 270}, Action<>([&] { finished = true; }));
    Time::SetScale(0);
    Wait(0.5f);
    for (SceneObject* turned : {&first, &second}) EXPECT_NEAR(turned->LocalRotation().Angles().z, 315, 4);
    Wait(0.6f);
    Time::SetScale(1);
    EXPECT_TRUE(finished);
}

} // namespace
} // namespace services
