/*
 * Saves the things on a table to a file of their own, apart from the rest of the world, and loads
 * them back into a running or an empty world. The table's module must save first, because the
 * world's module needs its list of objects to skip.
 */
#include "game/saves/share_files.h"

#include "game/saves/save_load_routine.h"
#include "game/world/registry/object_registries.h"
#include "game/world_test.h"

namespace game {

class ShareFiles : public WorldTest {};

TEST_F(ShareFiles, StoreAPartOfTheWorldSeparately) {
    Enter();
    DynamicObject& ball = Put("Ball", {4, 0});
    Vector2 onTheTable = PlaceOf(ball);
    ProjectShareSaveModule table(*Find("Floor0/Table").Get<ProjectShareEntity>());
    ASSERT_TRUE(table.Save());
    ReleaseSaveModule rest("World");
    // Without this the ball would be stored in both files.
    rest.m_SkipDynamicObjects = table.GetSavedDynamicObjects();
    ASSERT_TRUE(rest.Save());
    for (const DynamicObjectSaveData& thing : StoredData().DynamicObjects) EXPECT_NE(thing.Id, ball.GetId());

    Drag(0, onTheTable, {-2, 0});
    Settle();
    SaveLoadRoutineBase::ResetSaves();
    EXPECT_FALSE(SaveLoadRoutineBase::HasSaves());
    size_t things = RegisterManager::Module<DynamicObjectsRegistrator>()->GetObjects().Size();
    // The ball still exists elsewhere, so loading must move it back; the unchanged count below
    // rules out a duplicate.
    EXPECT_EQ(ProjectShareLoadModule("Table").Load(), LoadResult::JsonLoaded);
    Frames(1);
    EXPECT_LT(Distance(PlaceOf(ball), onTheTable), 0.01f) << "the same ball, put back";
    EXPECT_EQ(ball.GetSavePath(), "Floor0/Table/Things");
    EXPECT_EQ(RegisterManager::Module<DynamicObjectsRegistrator>()->GetObjects().Size(), things);
    EXPECT_EQ(ProjectShareLoadModule("Chair").Load(), LoadResult::JsonNotExist);

    Leave();
    // Here no ball exists, so the same file has to create it.
    WriteFile(SaveFile(), R"({"Version":"1","DynamicObjects":[],"ObjectsStates":[]})"); // an empty world
    Enter();
    ProjectShareLoadModule("Table").Load();
    EXPECT_EQ(RegisterManager::Module<DynamicObjectsRegistrator>()->GetObjects().Size(), 1u);
    EXPECT_EQ(console.Errors(), 0);
}

TEST_F(ShareFiles, ADamagedOneIsSetAside) {
    Enter();
    // Valid JSON, but without the lists that a save needs.
    WriteFile(DataFolder() / "keychain-Table.dat", "{}");
    EXPECT_EQ(ProjectShareLoadModule("Table").Load(), LoadResult::Error);
    EXPECT_EQ(ReadFile(DataFolder() / "keychain-Table.unreadable-1"), "{}");
}

} // namespace game
