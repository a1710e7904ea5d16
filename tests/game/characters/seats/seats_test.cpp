#include "game/characters/seats/character_seats.h"

#include "engine/data/json.h"
#include "engine/data/resources.h"
#include "engine/data/scene_file.h"
#include "folders.h"
#include "game/characters/body/character_flags.h"
#include "game/world/snap/snapper.h"
#include "game/world_test.h"

namespace game {

class Seats : public WorldTest {
protected:
    void SetUp() override {
        Open({ContentFolder()});
        Enter();
    }
};

TEST_F(Seats, OneThatCoversTheMouthKeepsItBusyUntilTheRelease) {
    SceneObject& chair = World::Copy(*Resources::LoadTemplate("Furniture/Chair"), &Find("Floor0"));
    auto& seat = *chair.Get<CharacterSnapperHolder>(In::Below);
    ASSERT_EQ(ReadFields(Json(R"({"m_MouthBusy": true, "m_TailHide": true})").Root(), seat), Faults());
    Snapper& otto = *Put("Otto", {4, -3}).Get<Snapper>();
    auto busy = [&otto] {
        return IsFlagOn<DrinkAsSnappedProperty>(otto) + IsFlagOn<EatAsSnappedProperty>(otto) +
               IsFlagOn<EmoteAsSnappedProperty>(otto);
    };
    Frames(1);
    seat.FastSnap(otto);
    EXPECT_EQ(busy(), 3);
    seat.ForcedRelease(otto);
    Settle();
    EXPECT_EQ(busy(), 0);
    EXPECT_EQ(console.Errors(), 0);
}

} // namespace game
