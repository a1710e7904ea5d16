#include "folders.h"
#include "game/abilities/washing/body_effect.h"
#include "game/abilities/washing/bubbles.h"
#include "game/abilities/washing/bubbles_effect.h"
#include "game/abilities/washing/particles_controller.h"
#include "game/abilities/washing/putos_sprites.h"
#include "game/abilities/washing/soap_and_sponge.h"
#include "game/world/objects/dynamic_object.h"
#include "game/world_test.h"

namespace game {

class Foam : public WorldTest {
protected:
    void SetUp() override {
        Open({ContentFolder()});
        Enter();
        duck = &Put("Duck", {1, -3}).Host();
    }

    Ref<SceneObject> duck;
};

TEST_F(Foam, AMotionMovesItsBubbleAndPutsItBack) {
    Bubbles& bubble = *duck->Get<Bubbles>(In::ActiveBelow);
    auto pose = [&host = bubble.Host()] {
        return std::array{host.LocalPosition(), host.LocalAngles(), host.LocalScale()};
    };
    bubble.SetScale(1);
    std::shared_ptr<PutosSpriteUpdateBase> motions[] = {
        std::make_shared<PutosSpriteEyes>(), std::make_shared<PutosSpriteHearts>(), std::make_shared<PutosSpriteWeb>()};
    for (const auto& motion : motions) {
        auto before = pose();
        bubble.m_Update = motion;
        motion->Init(bubble);
        for (int frame = 0; frame < 1000 && pose() == before; frame++) motion->Update(bubble);
        EXPECT_NE(pose(), before);
        motion->Destruct(bubble);
        EXPECT_EQ(pose(), before);
    }
}

TEST_F(Foam, ABodyEffectForgetsADestroyedSoap) {
    PutosBodyEffect<BubblesController> effect(PutosSpriteType::SoapBubbles);
    DynamicObject& soap = Put("Soap", {3, -3});
    effect.Adder(true, *soap.Get<SoapingObject>());
    EXPECT_EQ(effect.GetActivitiesCount(), 1u);
    World::DestroyNow(&soap.Host());
    EXPECT_EQ(effect.GetActivitiesCount(), 0u);
}

TEST_F(Foam, BubblesCanBeAddedAndRemovedWithoutSoap) {
    Frames(1);
    auto& effect = *duck->Get<BubblesEffect>(In::ActiveBelow);
    auto bubbles = duck->All<Bubbles>(In::Below);
    auto shown = [&] { return static_cast<size_t>(std::ranges::count_if(bubbles, &Bubbles::IsOn)); };
    effect.AddRandomBubbleEntity(PutosSpriteType::SoapBubbles);
    EXPECT_EQ(shown(), 1u);
    effect.AddAllBubbleEntities(PutosSpriteType::SoapBubbles);
    EXPECT_EQ(shown(), bubbles.size());
    Bubbles* top = std::ranges::max(bubbles, {}, [](Bubbles* bubble) { return bubble->Host().Position().y; });
    effect.RemoveSingleBubbleEntityFromTop();
    EXPECT_EQ(shown(), bubbles.size() - 1);
    EXPECT_FALSE(top->IsOn());
    effect.RemoveAllEntities();
    EXPECT_FALSE(effect.HasBodyEffect());
}

} // namespace game
