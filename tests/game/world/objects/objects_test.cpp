#include "engine/data/resources.h"
#include "game/world/objects/object_scaler.h"
#include "game/world/physics/physics_shapes.h"
#include "game/world_test.h"

namespace game {

class Objects : public WorldTest {
protected:
    void SetUp() override {
        WorldTest::SetUp();
        Enter();
    }
    static PhysicsBody& Touching(SceneObject& object, PhysicsBodyType type) {
        auto& body = object.Add<PhysicsSingleCircle>();
        body.SetBodyType(type);
        body.PostLoad();
        return body;
    }
};

// Records the callbacks that its object receives about other objects.
class Ear final : public InteractableObject {
public:
    static inline std::string m_Heard;
    void ColliderInteractsOnActionUp(PhysicsBody& p, bool pInitiator) override {
        Note(pInitiator ? " gets " : " goes to ", p);
    }
    void ColliderEnters(PhysicsBody& p, PhysicsBody&) override { Note(" meets ", p); }
    void ColliderExits(PhysicsBody& p, PhysicsBody&) override { Note(" leaves ", p); }

private:
    void Note(const char* what, PhysicsBody& p) { m_Heard += Host().Name() + what + p.Host().Name() + ". "; }
};

TEST_F(Objects, NotifyEachOtherOnReleaseNearestFirst) {
    SceneObject& ball = Put("Ball", {0, 0}).Host();
    ball.SetName("ball");
    for (auto [name, z] : {std::pair("bin", 60.0f), {"bag", 55.0f}}) {
        SceneObject& place = World::Create(name);
        place.SetPosition({0.2f, 0, z});
        Touching(place, PhysicsBodyType::StaticInteraction);
        place.Add<Ear>();
    }
    Touching(ball, PhysicsBodyType::StaticInteraction);
    ball.Add<Ear>();
    Ear::m_Heard.clear();
    Drag(0, {0, -2.5f}, {0, 0});
    EXPECT_EQ(Ear::m_Heard, "bag gets ball. ball goes to bag. bin gets ball. ball goes to bin. ");
}

TEST_F(Objects, ReceiveContactsWhileHeld) {
    SceneObject &ball = Put("Ball", {0, 0}).Host(), &tap = World::Create("tap");
    ball.SetName("ball");
    tap.SetPosition({5, 1});
    for (SceneObject* one : {&ball, &tap}) Touching(*one, PhysicsBodyType::DynamicInteraction), one->Add<Ear>();
    Ear::m_Heard.clear();
    Down(0, {0, -2.5f});
    Move(0, {5, 1}), Frames(40);
    EXPECT_EQ(Ear::m_Heard, "ball meets tap. tap meets ball. ");
    Move(0, {8, 1}), Frames(40);
    EXPECT_EQ(Ear::m_Heard, "ball meets tap. tap meets ball. ball leaves tap. tap leaves ball. ");
    Up(0);
    Settle();
    Ear::m_Heard.clear();
    ball.SetPosition({5, 1});
    Frames(2);
    EXPECT_EQ(Ear::m_Heard, "");
}

TEST_F(Objects, FindTheirOwnPartsByName) {
    SceneObject& cart = Put("Basket", {0, 0}).Host();
    SceneObject& toy = Put("Ball", {0, 0}).Host();
    SceneObject &handle = World::Create("Handle", &cart), &knob = World::Create("Knob", &toy);
    toy.SetParent(&cart);
    World::Create("Handle", &toy);
    EXPECT_EQ(InteractableObject::FindInObjectScope(cart, "Handle"), &handle);
    EXPECT_EQ(InteractableObject::FindInObjectScope(cart, "Knob"), nullptr);
    EXPECT_EQ(InteractableObject::FindInObject(cart, "Knob"), &knob);
    knob.SetActive(false);
    EXPECT_EQ(InteractableObject::FindInObject(cart, "Knob"), nullptr);
}

TEST_F(Objects, ScaleWithoutScalingTheirHats) {
    SceneObject& doll = World::Copy(*Resources::LoadTemplate("Doll"));
    SceneObject &body = *doll.Child(0), &hat = *body.Child(0);
    Frames(1);
    EXPECT_EQ(body.LocalScale(), Vector3(0.8f, 0.8f, 1));
    EXPECT_EQ(hat.LocalScale(), Vector3(-1.25f, 1.25f, 1)); // mirrored as before
    hat.SetLocalScale({0, 1, 1});
    doll.Get<ObjectScaler>()->SetScale(2);
    EXPECT_EQ(body.LocalScale(), Vector3(1.6f, 1.6f, 1));
    EXPECT_EQ(hat.LocalScale(), Vector3(0.625f, 0.625f, 1));
}

} // namespace game
