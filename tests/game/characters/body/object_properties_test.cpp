#include "game/characters/body/object_properties.h"

#include "engine/objects/world.h"
#include "game/characters/body/character_flags.h"

#include <gtest/gtest.h>

namespace game {

struct Nickname final : PropertyBase {
    std::string GetState() override { return text; }
    void ApplyState(const std::string& state) override { text = state; }
    std::string text;
};

TEST(Properties, SaveOnlyThoseWithAStateAndSkipUnknownOnesInALoad) {
    auto &saved = World::Create("Saved").Add<ObjectProperties>(),
         &loaded = World::Create("Loaded").Add<ObjectProperties>();
    saved.Get<SnappedProperty>().SetOn(true);
    EXPECT_FALSE(saved.GetState());
    saved.Get<Nickname>().text = "Bo";
    auto record = dynamic_cast<ListMicroSaveData&>(*saved.GetState());
    record.Type.insert(record.Type.begin(), "Removed");
    record.Data.insert(record.Data.begin(), "1");

    Nickname& nickname = loaded.Get<Nickname>();
    loaded.ApplyState(record);
    EXPECT_EQ(nickname.text, "Bo");
    PropertyBase* byName = loaded.Get("InfectedBlueProperty");
    EXPECT_EQ(byName, &loaded.Get<InfectedBlueProperty>());
    World::Clear();
}

} // namespace game
