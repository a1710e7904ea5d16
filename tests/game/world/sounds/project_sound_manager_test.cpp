#include "game/world/sounds/project_sound_manager.h"

#include "engine/data/resources.h"
#include "engine/sound/sound_source.h"
#include "folders.h"
#include "game/world/camera/camera_controll.h"
#include "game/world/sounds/catalogues.h"
#include "game/world_test.h"

#include <regex>

namespace game {

class WorldSounds : public WorldTest {
protected:
    void SetUp() override {
        std::filesystem::path content = ContentFolder();
        Open({content, content.parent_path() / "tests/game/world/sounds/content"});
        World::Copy(*Resources::LoadTemplate("SoundManager"));
    }
};

TEST_F(WorldSounds, FadeBesideTheScreen) {
    constexpr auto factor = &ProjectSoundDistanceMethods::StandardGameAudioDistanceMethod;
    EXPECT_EQ(factor({}, 4), 0) << "silent without a world";
    Enter();
    Vector2 low = CameraControll::Instance->ScreenToWorldPoint({}).XY();
    Vector2 high = -low + CameraControll::Instance->GetLocalPosition().XY() * 2;
    struct Case {
        Vector2 at;
        float distance, expected;
    };
    for (const Case& one :
         {Case{{0, 0}, 4, 1}, Case{{low.x - 1, 0}, 4, 0.75f}, Case{{high.x + 3, 0}, 4, 0.25f},
          Case{{high.x + 9, 0}, 4, 0}, Case{{0, high.y + 0.5f}, 4, 0.5f}, Case{{0, low.y - 2}, 4, 0},
          Case{{low.x - 2, high.y + 0.5f}, 4, 0.25f}, Case{{low.x - 0.1f, 0}, 0, 0}, Case{{0, 0}, 0, 1}})
        EXPECT_NEAR(factor(one.at, one.distance), one.expected, 1e-4) << ToText(one.at.x) << " " << ToText(one.at.y);
}

TEST_F(WorldSounds, ProjectSoundManagerReplacesTheStandardOne) {
    Enter();
    Ref<SoundManager> shells = SoundManager::Instance;
    World::Copy(*Resources::LoadTemplate("GameSounds"));
    EXPECT_FALSE(shells);
    SceneObject& away = World::Create("Far away");
    away.SetPosition({1000, 0});
    auto volume = [&away](std::vector<AudioParameterPtr> parameters) {
        SoundManager::Instance->CreateAudioElement("PickSounds_Wood", &away, std::move(parameters));
        Frames(1);
        return away.Children().back()->Get<SoundSource>()->m_Volume;
    };
    EXPECT_EQ(volume({}), 0);
    EXPECT_EQ(volume({std::make_shared<Audio_Gui>(1.0f)}), 1) << "the interface is always near";
}

// A missing sound is only silence, which is easy to overlook: check every key.
TEST_F(WorldSounds, EveryKeyUsedByContentIsListedAndHasASound) {
    std::vector<std::string> listed = Sounds::Keys();
    EXPECT_EQ(listed.size(), 1u + 27 + 25 + 113 + 35 + 13 + 2);
    std::set<std::string> known(listed.begin(), listed.end());
    for (const std::string& own : Catalogues<PickSounds, DropSounds, SystemSounds>::Keys())
        EXPECT_TRUE(SoundManager::Instance->GetAudioClip(own)) << own;
    // In a voice, m_SoundEnum names the expression, and the m_FileName after it is the key.
    std::regex key(R"re("m_SoundEnum": *"(?:ExpressionType_\w+",\s*"m_FileName": *")?([^"]+)")re");
    int count = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(ContentFolder())) {
        if (entry.path().extension() != ".json") continue;
        std::string text = *ReadFile(entry.path());
        for (std::sregex_iterator found(text.begin(), text.end(), key), end; found != end; ++found, count++) {
            std::string name = (*found)[1];
            EXPECT_TRUE(SoundManager::Instance->GetAudioClip(name)) << name << " in " << entry.path();
            if (name.find('_') == std::string::npos) continue;                             // a plain name
            std::string without = name.substr(0, name.find_last_not_of("0123456789") + 1); // "PickSounds_Wood2"
            EXPECT_TRUE(known.contains(name) || known.contains(without)) << name << " in " << entry.path();
        }
    }
    EXPECT_GT(count, 0);
}

} // namespace game
