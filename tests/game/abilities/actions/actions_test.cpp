#include "game/abilities/actions/base_action_container.h"

#include "engine/data/resources.h"
#include "engine/sound/sound_source.h"
#include "folders.h"
#include "game/abilities/actions/audio_on_press.h"
#include "game/abilities/actions/audio_while_dragging.h"
#include "game/world/objects/object_pick_drop.h"
#include "game/world_test.h"

namespace game {

class ActionListener final : public Component {
public:
    std::string m_Heard;
    void Hear(std::string text) { m_Heard += text + " "; }
    void Operations(OperationList&) override;
};
OPERATIONS(ActionListener, Component, Hear)

// Uses the game's own sounds.
class Actions : public WorldTest {
protected:
    void SetUp() override {
        Register<ActionListener>();
        std::filesystem::path content = ContentFolder();
        Open({content, content.parent_path() / "tests/game/abilities/actions/content"});
        World::Copy(*Resources::LoadTemplate("SoundManager"));
    }
    static SceneObject& Make(const char* name) {
        SceneObject& made = World::Copy(*Resources::LoadTemplate(name));
        Frames(1);
        return made;
    }
    static std::string Sounding(SceneObject& object) {
        std::string names;
        for (SceneObject* child : object.Children()) names += child->Name() + " ";
        return names;
    }
};

TEST_F(Actions, CallsWiredToAnEventRunWhileTheContainerLives) {
    SceneObject& drum = Make("Drum");
    auto& hand = *drum.Get<ObjectPickDrop>();
    hand.OnPick();
    hand.OnDrop();
    World::DestroyNow(drum.Get<BaseActionContainer>()); // the first one, for the pick
    hand.OnPick();
    hand.OnDrop();
    EXPECT_EQ(drum.Get<ActionListener>()->m_Heard, "picked dropped dropped ");
    EXPECT_THROW(hand.SubscribeTo("OnThrowEvent", [] {}), KeyNotFoundError);
    EXPECT_EQ(console.Errors(), 0);
}

TEST_F(Actions, AnObjectPlaysSoundsOnPickAndRelease) {
    SceneObject& drum = Make("Drum");
    auto all = drum.All<InteractableObject>(In::Object);
    for (int i = 0; i < 2; i++) {
        for (auto* one : all) one->ActionDown({}, 0);
        for (auto* one : all) one->ActionUp({});
    }
    Frames(1); // the second pick cut the first one short, the drops overlap
    EXPECT_EQ(Sounding(drum), "Audio_DropSounds_Wood Audio_PickSounds_Wood Audio_DropSounds_Wood ");
}

// A finger that touches a falling object is answered at once, and takes it silently later.
TEST_F(Actions, AnObjectAnswersAWaitingFingerOnce) {
    SceneObject& drum = Make("Drum");
    auto await = [&drum](bool awaited) {
        drum.ForEach<TouchAnswer>(In::Object, [awaited](TouchAnswer& one) { one.SetAwaited(awaited); });
    };
    auto take = [&drum] {
        drum.Get<ObjectPickDrop>()->OnPick();
        drum.Get<AudioOnDown>()->ActionDown({}, 0);
    };
    await(true);
    std::string answer = Sounding(drum);
    EXPECT_NE(answer, "");
    take();
    EXPECT_EQ(Sounding(drum), answer);
    await(false);
    take();
    EXPECT_EQ(Sounding(drum), answer + answer);
}

TEST_F(Actions, WheelsGetLouderWithSpeed) {
    SceneObject& wagon = Make("Wagon");
    auto& wheels = *wagon.Get<AudioWhileDragging>();
    auto loudness = [&wagon] {
        auto& source = *wagon.Child(0)->Get<SoundSource>();
        return source.IsPlaying() ? source.m_Volume : 0;
    };
    auto afterMoving = [&](float way) {
        for (int i = 0; i < 30; i++) {
            wagon.SetPosition(wagon.Position() + Vector3(way, 0));
            wheels.ActionStay({});
            Frames(1);
        }
        return loudness();
    };
    wheels.ActionDown({}, 0);
    EXPECT_EQ(afterMoving(0.04f), 0);
    EXPECT_NEAR(afterMoving(0.1f), 0.6f, 1e-3); // 6 units a second, of 10
    EXPECT_EQ(afterMoving(1), 1);
    wheels.SetSoundEnable(false);
    EXPECT_EQ(afterMoving(1), 0);
    wheels.SetSoundEnable(true);
    wheels.ActionUp({});
    Frames(2);
    EXPECT_EQ(loudness(), 0);

    wagon.SetPosition({}); // as if it fell, or another finger moved it
    wheels.ActionDown({}, 0);
    wheels.ActionStay({});
    Frames(1);
    EXPECT_EQ(loudness(), 0);
}

} // namespace game
