#include "game/world_test.h"

#include "game/world/registry/object_registries.h"
#include "game/world/registry/project_misc.h"

namespace game {

class Ids : public WorldTest {
protected:
    void SetUp() override {
        WorldTest::SetUp();
        Enter();
    }
    static DynamicObjectsRegistrator& Registry() { return *RegisterManager::Module<DynamicObjectsRegistrator>(); }
    static DynamicObject& Make(const char* id) { return World::Create(id).Add<DynamicObject>(); }
};

TEST_F(Ids, SplitIntoTemplateKeyAndExtension) {
    struct Case {
        const char *id, *key, *extension;
    };
    for (Case now :
         {Case{"Ball", "Ball", "Ball"}, Case{"Ball%17_4", "Ball", "17_4"}, Case{"Ball(Clone)%17_4", "Ball", "17_4"},
          Case{"Ball(Clone)(Clone)", "Ball", "Ball"}, Case{"%1%2", "", "1%2"}}) {
        EXPECT_EQ(ProjectMisc::TruncateId(now.id), now.key);
        EXPECT_EQ(ProjectMisc::GetIdExtension(now.id), now.extension);
    }
}

TEST_F(Ids, LoseTheirBrackets) {
    struct Case {
        const char *id, *becomes;
    };
    DynamicObject& thing = Make("Thing");
    for (Case now : {Case{"Chair (1)", "Chair"}, Case{"Chair", "Chair"}, Case{"Bed (2) red", "Bed red"},
                     Case{"(1)", "(1)"}, Case{")Bed(", ")Bed("}, Case{"Bed (", "Bed ("}}) {
        thing.SetId(now.id);
        EXPECT_EQ(thing.GetId(), now.becomes);
        EXPECT_EQ(Registry().GetObjectByKey(now.becomes), &thing);
    }
}

TEST_F(Ids, AreNeverReused) {
    std::string first = ProjectMisc::GenerateId("Ball(Clone)"), start = first.substr(0, first.rfind('_') + 1);
    int number = std::stoi(first.substr(start.size()));
    DynamicObject& taken = Make((start + std::to_string(number + 1)).c_str());
    std::string next = ProjectMisc::GenerateId(taken.GetId());
    EXPECT_TRUE(next == start + std::to_string(number + 11) || !next.starts_with(start))
        << next; // or a second has passed
}

// The refused duplicate must not remove the first object from the registry, from which the world is saved.
TEST_F(Ids, BelongToTheFirstObjectRegistered) {
    DynamicObject &first = Make("Twin"), &second = Make("Twin");
    World::DestroyNow(&second.Host());
    EXPECT_EQ(Registry().GetObjectByKey("Twin"), &first);
    World::DestroyNow(&first.Host());
    EXPECT_FALSE(Registry().GetObjectByKey("Twin"));
}

} // namespace game
