/*
 * Plays a world through visits and saves, then compares what is in memory with what lies in the
 * data folder. Enter loads the world, Put and Drag change it, and Leave or Save writes it. Stored
 * and StoredData then read the file back, as text or as parsed records. The tests that damage a
 * save do so with the world left or about to be entered again, since loading is what judges the
 * file. The default world brings one dynamic object, so a count of one often means that nothing
 * else was loaded.
 */
#include "game/world_test.h"

#include "engine/data/document.h"
#include "engine/data/resources.h"
#include "folders.h"
#include "game/base/frame/app.h"
#include "game/saves/load_module.h"
#include "game/saves/registry_manager.h"
#include "game/saves/save_load_routine.h"
#include "game/screens/states/on_application_start_clear_saves.h"
#include "game/world/depth/position_base.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/objects/object_flip.h"
#include "game/world/registry/object_registries.h"
#include "game/world/registry/project_misc.h"
#include "game/world/snap/snapper.h"
#include "game/world/snap/snapper_holder.h"

#include <sys/stat.h>

namespace game {

// Things and Thing ask the registrator anew at each call, so they follow a reload, and no test has
// to hold an object across Leave.
class SaveLoad : public WorldTest {
protected:
    static size_t Things() { return RegisterManager::Module<DynamicObjectsRegistrator>()->GetObjects().Size(); }
    // A truncated key is enough: "Ball" finds the object that is stored as "Ball%1_0".
    static Ref<DynamicObject> Thing(const std::string& key) {
        return RegisterManager::Module<DynamicObjectsRegistrator>()->GetObjectByTruncatedKey(key);
    }
    static std::vector<std::string> Files() {
        std::vector<std::string> names;
        for (const auto& file : std::filesystem::directory_iterator(DataFolder()))
            names.push_back(file.path().filename());
        // A directory iterator gives names in no fixed order. Sorting lets the tests compare the
        // result with a written list.
        std::ranges::sort(names);
        return names;
    }
};

TEST_F(SaveLoad, EverythingLiesWhereItWasLeft) {
    Enter();
    ASSERT_EQ(Things(), 1u);
    Put("Cube", {4, 0}).Host().SetLocalAngles({0, 0, 30}); // on the table
    // The second ball; the default world has one already. Together with the cube and the basket
    // that makes the four things counted after the reload.
    DynamicObject &basket = Put("Basket", {0, 0}), &ball = Put("Ball", {-6, 0});
    Drag(0, {-6, -2.5f}, {0, 2});  // onto the shelf
    // This finger takes the default world's own object, the only one that the test did not put
    // there itself.
    Drag(0, {-3, -3}, {0, -2.5f}); // into the basket
    ball.Get<ObjectFlip>()->SetFlip(true);
    Settle();
    // The outer parentheses enclose the name of the object that holds the ball, here "Shelf (1)",
    // and the rest is the path below it.
    EXPECT_EQ(ball.GetSavePath(), "(Shelf (1))/Middle");
    EXPECT_EQ(basket.Host().Find("Inside")->Children().size(), 1u);

    Leave();
    // Loading and saving again without touching anything must give the same text. A value lost on
    // loading, or records in another order, would show up here.
    std::string left = Stored();
    Enter();
    Save();
    EXPECT_EQ(Stored(), left);
    EXPECT_EQ(Things(), 4u);
    EXPECT_NEAR(Thing("Cube")->Host().LocalAngles().z, 30, 0.01f);
    auto* shelf = Find("Floor0/Shelf (1)").Get<SnapperHolder>();
    ASSERT_EQ(shelf->GetSnappedCount(), 1);
    // The holder offers its count in two ways, and loading has to bring both up to date.
    EXPECT_EQ(shelf->SnappedCount.value(), 1);
    // The link must work in both directions: the holder knows its snapper and the snapper its
    // holder.
    EXPECT_EQ(shelf->GetAnySnappedSnapper()->GetSnapperHolder(), shelf);
    EXPECT_TRUE(shelf->GetAnySnappedSnapper()->Get<ObjectFlip>()->IsFliped());
    EXPECT_EQ(console.Errors(), 0);
}

TEST_F(SaveLoad, KeepsTheStatesOfInactiveFloors) {
    // The order matters. The first round expects the lamp unflipped, as the default world has it,
    // and flips it; the second expects the flipped lamp that the first one saved, and flips it
    // back.
    for (bool flipped : {true, false}) {
        Enter();
        Settle();
        SceneObject& lamp = Find("Floor1/Lamp (2)");
        EXPECT_FALSE(lamp.Active());
        EXPECT_EQ(lamp.Get<ObjectFlip>()->IsFliped(), !flipped);
        lamp.Get<ObjectFlip>()->SetFlip(flipped);
        Leave();
    }
}

TEST_F(SaveLoad, SetsAsideAnUnreadableSave) {
    // The texts range from a document cut off in the middle, through roots of the wrong type, to
    // single members that are missing, misspelt or of the wrong type. One such member is enough to
    // reject the whole save: the last text fails only because its Scale is a string.
    for (const char* unreadable :
         {"{\"Version\":\"1\",\"DynamicObjects\":[{\"Id\":\"Ba", "[]", "null", "7", "child's world", "{}",
          R"({"DynamicObjects":7,"ObjectsStates":[]})", R"({"DynamicObjecks":[],"ObjectsStates":[]})",
          R"({"DynamicObjects":[]})", R"({"Version":1,"DynamicObjects":[],"ObjectsStates":[]})",
          R"({"DynamicObjects":[{"Id":"Ball%1_0","Scale":"big"}],"ObjectsStates":[]})"}) {
        Store(unreadable);
        // Would be just as unreadable as a world, but it belongs to another key, so loading the
        // world must leave it alone.
        WriteFile(DataFolder() / "keychain-Save_Other.dat", "{}");
        console.Clear();
        Enter();
        EXPECT_EQ(Things(), 1u) << unreadable; // the default world
        EXPECT_EQ(console.Count("Cant load some of saves"), 1) << unreadable;
        EXPECT_EQ(Files(), (std::vector<std::string>{"keychain-Save_Other.dat", "keychain-Save_World.unreadable-1"}));
        // The text is kept unchanged under the new name.
        EXPECT_EQ(ReadFile(DataFolder() / "keychain-Save_World.unreadable-1"), unreadable);
        Leave(); // and the next save is a good one
        EXPECT_EQ(StoredData().DynamicObjects.size(), 1u);
        // The number at the end counts up while older copies exist. Removing this one lets the
        // next round expect 1 again.
        std::filesystem::remove(DataFolder() / "keychain-Save_World.unreadable-1");
    }
}

TEST_F(SaveLoad, KeepsTheLastSaveWhenTheNextOneFails) {
    Enter();
    Save();
    std::string before = Stored();
    // Put down after the save, so the next Enter must not bring it back.
    Put("Cube", {0, 0});

    // Killed while writing: half a document lies beside the complete one.
    WriteFile(DataFolder() / "half", "{\"Version\":");
    // A save is first written under this name, beside the complete one. A leftover there must be
    // neither loaded nor mistaken for the save.
    std::filesystem::rename(DataFolder() / "half", SaveFile().string() + ".new");
    Enter();
    EXPECT_EQ(Things(), 1u);
    EXPECT_EQ(Stored(), before);

    // Nothing can be written.
    std::filesystem::remove(SaveFile().string() + ".new");
    // A folder under that name makes the writing fail, while the complete save beside it could
    // still be replaced.
    std::filesystem::create_directory(SaveFile().string() + ".new");
    Put("Cube", {0, 0});
    Save();
    EXPECT_EQ(Stored(), before);
    EXPECT_EQ(console.Count("its last save stays"), 1);

    // The world has lost its registry of objects.
    std::filesystem::remove(SaveFile().string() + ".new");
    // The folder is out of the way again, so only the missing registrator can stop this save.
    // Without it there is no list of objects, and writing an empty one would wipe out the world.
    World::DestroyNow(RegisterManager::Module<DynamicObjectsRegistrator>());
    Save();
    EXPECT_EQ(Stored(), before);
}

TEST_F(SaveLoad, AWorldThatCannotBeWrittenLastsTheVisit) {
    // No folder can be made below a plain file, whatever rights the user has. Withdrawn write
    // permission would not stop an administrator.
    std::filesystem::path usual = DataFolder(), blocker = usual / "blocked";
    WriteFile(blocker, "a file, so no folder can be made below it");
    SetDataFolder(blocker / "data");
    auto playAndLeave = [] {
        Enter();
        EXPECT_EQ(Things(), 1u);
        Put("Cube", {0, 0});
        Leave();
    };
    playAndLeave();
    // No file could be written, yet the save counts as existing, because it is kept in memory. The
    // next Enter gets the cube from there.
    EXPECT_TRUE(SaveLoadRoutineBase::HasSaves());
    Enter();
    EXPECT_EQ(Things(), 2u);
    Leave();

    // A reset has to drop the kept save as well; the playAndLeave below expects the default
    // world's single object again.
    SaveLoadRoutineBase::ResetSaves();
    EXPECT_FALSE(SaveLoadRoutineBase::HasSaves());
    playAndLeave();

    SetDataFolder(usual); // there is room again by the time the game quits
    // Quitting tries once more to write what is still only in memory: the default object and the
    // cube.
    RegistryManager::Instance->QuitStep();
    EXPECT_EQ(StoredData().DynamicObjects.size(), 2u);
}

// A save exists, but the device can't read it now; a socket simulates that.
TEST_F(SaveLoad, NeverOverwritesASaveThatItCouldNotOpen) {
    // A socket has a name in the folder but cannot be opened as a file. That differs from a
    // missing save, which would simply mean a new world.
    ASSERT_EQ(::mknod(SaveFile().c_str(), S_IFSOCK | 0600, 0), 0);
    Enter();
    EXPECT_EQ(Things(), 1u);
    Leave();
    // The socket has been moved aside, and the .dat file is the save that Leave wrote.
    EXPECT_EQ(Files(), (std::vector<std::string>{"keychain-Save_World.dat", "keychain-Save_World.unreadable-1"}));
}

// Throws from every save and load hook.
class Troublemaker final : public InteractableObject,
                           public IPreSave,
                           public IPostSave,
                           public IPostLoad,
                           public IDispose {
public:
    void PreSave() override { Fail(); }
    void PostSave() override { Fail(); }
    void PostLoad() override { Fail(); }
    void Dispose() override { Fail(); }
    // Fail never returns. The comma gives the expression a type that fits the return type, which a
    // void call alone would not.
    StatePtr GetState() override { return Fail(), nullptr; }

private:
    static void Fail() { throw InvalidOperationError("trouble"); }
};

TEST_F(SaveLoad, LosesNothingToAFailingComponent) {
    Enter();
    DynamicObject& ball = Put("Ball", {0, 0});
    ball.Host().Add<Troublemaker>();
    Find("Registers").Add<Troublemaker>(); // comes before all others
    // The finger goes down and moves but is not lifted, so the save happens in the middle of a
    // drag.
    Down(0, {0, -2.5f});
    Move(0, {0, 3});
    Save();
    // A state that cannot be fetched must not cost the object its record.
    EXPECT_EQ(StoredData().DynamicObjects.size(), 2u);
    EXPECT_EQ(StoredData().ObjectsStates.size(), 4u); // with the lamp's and the key's
    Settle();
    EXPECT_FALSE(Find("Floor1").Active()); // the post-save hooks still ran
    // A lower bound only: two components throw, from several hooks each.
    EXPECT_GE(console.Count("trouble"), 5);
    Leave();
    Enter();
    EXPECT_EQ(Things(), 2u);

    Thing("Ball")->Host().Add<Troublemaker>();
    // A throwing component must not keep its object alive or leave it in the registrator, and one
    // frame later the count has to show that.
    ProjectMisc::SafeDestroyObject(&Thing("Ball")->Host());
    Frames(1);
    EXPECT_EQ(Things(), 1u);
}

// Records that older, newer or broken versions of the program may have written.
TEST_F(SaveLoad, LoadsTheKnownPartsOfUnusualRecords) {
    struct Case {
        std::string state; // of the ball
        const char *report, *model;
    };
    // The Json member holds a document as a string, hence the escaped quotes. model("Snap") gives
    // a record whose Json reads {"Model":"Snap"} once it is unescaped.
    auto model = [](const char* name) {
        return R"({"Path":"","ComponentIndex":1,"Type":"BehaviourModelBaseMicroSaveData","Json":"{\"Model\":\")" +
               std::string(name) + R"(\"}"})";
    };
    // The first five records differ only in the model. Snap ends as IdleAfterSnap without a
    // complaint of its own, while Mount and ShrinkDestroy are reported and stay. The last four
    // pair a bad record with a good one, before or after it, and the good one must take effect
    // either way.
    Case cases[] = {
        {model("IdleGround"), "", "IdleGround"},
        {model("Snap"), "", "IdleAfterSnap"},
        {model("Mount"), "Cannot load state", "Mount"}, // no holder is named
        {model("ShrinkDestroy"), "Cannot load state", "ShrinkDestroy"},
        {model("Flying"), "", "Flying"}, // of a newer program
        {R"({"Type":"WingsMicroSaveData","Json":"{}"},)" + model("IdleGround"),
         "State micro type unknown Ball%1_0 WingsMicroSaveData", "IdleGround"},
        {R"({"Type":"IntMicroSaveData","ComponentIndex":99,"Json":"{}"},)" + model("IdleGround"),
         "State micro component index not found Ball%1_0 99", "IdleGround"},
        {R"({"Type":"BoolMicroSaveData","Json":"{"},)" + model("IdleGround"),
         "State micro type populate from json Ball%1_0 BoolMicroSaveData {", "IdleGround"},
        {model("IdleGround") + R"(,{"Path":"Wing","Type":"BoolMicroSaveData","Json":"{}"})",
         "State loading object child not found Ball%1_0 Wing", "IdleGround"},
    };
    for (const Case& now : cases) {
        // Only the ball can be placed. The dragon is not created, and both cubes name a parent
        // that does not exist, the second with its parenthesis left open. The unknown member
        // Colour must not make the save unreadable.
        Store(R"({"Colour":"red","DynamicObjects":[
            {"Id":"Dragon%1_1","Path":""},
            {"Id":"Cube%1_2","Path":"(Nobody%1_9)/Hand"},
            {"Id":"Cube%1_3","Path":"(Nobody"},
            {"Id":"Ball%1_0","Position":{"x":1,"y":-2.5,"z":50},"Scale":{"x":1,"y":1,"z":1},"Path":"Floor0/Things"}],
            "ObjectsStates":[{"Id":"Nobody%1_9","States":[)" +
              cases[0].state + R"(]},{"Id":"Ball%1_0","States":[)" + now.state + "]}]}");
        console.Clear();
        Enter();
        ASSERT_EQ(Things(), 1u) << now.state;
        EXPECT_EQ(ModelOf(*Thing("Ball")), now.model);
        EXPECT_GT(console.Count(now.report), 0) << now.report;
        for (const char* received :
             {"Dynamic object not created Dragon%1_1", "Not all dynamic objects loaded 1",
              "Dynamic object parent not found  Cube%1_3", "Object for states loading not found Nobody%1_9"})
            EXPECT_EQ(console.Count(received), 1) << received;

        Drag(0, {1, -2.5f}, {4, 1}); // in every case, a finger can still pick it up
        Settle();
        // Whatever model the ball was loaded with, dropping it ends in the ordinary one, so no
        // record can leave it stuck.
        EXPECT_EQ(ModelOf(*Thing("Ball")), "IdleGround") << now.state;
        Leave();
    }
}

// An update of the game gave the object's template other components in front, or took them away.
TEST_F(SaveLoad, AStateFindsItsComponentAfterAnUpdate) {
    struct Case {
        int othersWhenSaved, othersNow;
    };
    // With {3, 0} the records carry the indices 3, 4 and 5, but the components now come first,
    // second and third. With {0, 2} the records start at 0 and two draggers stand in front. So the
    // index cannot be taken literally when the component there has another type.
    for (auto [before, now] : {Case{0, 0}, Case{0, 1}, Case{0, 2}, Case{3, 0}}) {
        SceneObject& object = World::Create("Thing");
        for (int i = 0; i < now; i++) object.Add<ObjectDragger>();
        auto &first = object.Add<ObjectFlip>(), &second = object.Add<ObjectFlip>();
        auto& model = object.Add<StandardDynamicBehaviourModel>();
        // The two flips share a type, and only their order tells them apart. Their opposite values
        // would reveal a swap.
        DefaultLoadModule("").LoadSingleObjectStates(
            object, {{"", before, "BoolMicroSaveData", R"({"ValueB":true})"},
                     {"", before + 1, "BoolMicroSaveData", R"({"ValueB":false})"},
                     {"", before + 2, "BehaviourModelBaseMicroSaveData", R"({"Model":"Flying"})"}});
        EXPECT_TRUE(first.IsFliped()) << before << now;
        EXPECT_FALSE(second.IsFliped()) << before << now;
        EXPECT_EQ(model.GetCurModelType(), "Flying") << before << now;
    }
}

TEST_F(SaveLoad, SetsWorldsOfAnotherVersionAside) {
    struct Case {
        std::string saved, extension; // of the save's file afterwards
    };
    // The argument brings its own comma, so an empty one still gives a valid document, just
    // without a Version.
    auto world = [](const std::string& version) {
        return "{" + version + R"("DynamicObjects":[],"ObjectsStates":[]})";
    };
    // The current version is the string "1". Another string or no version makes a world old, but a
    // version of the wrong type or missing lists make it unreadable, and the two get different
    // names.
    for (const Case& now : {Case{world(R"("Version":"1",)"), "dat"}, Case{world(R"("Version":"0",)"), "old-1"},
                            Case{world(""), "old-1"}, Case{world(R"("Version":1,)"), "unreadable-1"},
                            Case{"{}", "unreadable-1"}, Case{"{\"Vers", "unreadable-1"}, Case{"", "dat"}}) {
        Store(now.saved);
        // Its version is as old as that of the second case, yet this file must keep its name and
        // its place.
        WriteFile(DataFolder() / "keychain-Shared.dat", R"({"Persistent":true,"Version":"0"})");
        Find("Game").Add<OnApplicationStartClearSaves>().ApplicationNewVersionFirstTimeStarted();
        std::string name = "keychain-Save_World." + now.extension;
        EXPECT_EQ(Files(), (std::vector<std::string>{name, "keychain-Shared.dat"})) << now.saved;
        EXPECT_EQ(ReadFile(DataFolder() / name), now.saved);
        // A world that was set aside no longer counts as a save, so the game starts a new one.
        EXPECT_EQ(SaveLoadRoutineBase::HasSaves(), now.extension == "dat");
        std::filesystem::remove(DataFolder() / name);
    }
}

// A newer version of the game may have written the save. The next save will be without the unicorn and its saddle.
TEST_F(SaveLoad, KeepsACopyOfAWorldWithUnknownThings) {
    const char* worlds[] = {
        R"({"DynamicObjects":[{"Id":"Unicorn%7_1","Path":""}],"ObjectsStates":[]})",
        R"({"DynamicObjects":[],"ObjectsStates":[{"Id":"Ball%1_0","States":[{"Type":"CharacterClothesMicroSaveDataBase",
            "Json":"{\"m_Types\":[0],\"m_Bases\":[\"Cape\"]}"}]}]})"};
    // The copy from the first round stays, so the second round's copy gets the number 2.
    for (int i = 0; i < 2; i++) {
        Store(worlds[i]);
        Enter();
        // The save is still the same file, so entering again must not make a second copy of it.
        Enter(); // the game was killed before it saved
        Leave();
        EXPECT_EQ(ReadFile(DataFolder() / ("keychain-Save_World.unknown-things-" + std::to_string(i + 1))), worlds[i]);
        Enter();
        Leave();
        // The save itself and one copy for each round so far: two files, then three.
        EXPECT_EQ(Files().size(), 2u + i);
    }
}

TEST_F(SaveLoad, StoresNothingThatItCouldNotRead) {
    Enter();
    // JSON has no way to write these two values. The save must replace them, or the whole document
    // would be unreadable next time.
    Thing("Ball")->Get<DynamicPosition>()->SetGamePosition({std::nanf(""), INFINITY, 1});
    // A quote, a backslash, a line break and a control character, which must be escaped inside a
    // JSON string.
    Thing("Ball")->Host().SetName("\"\\\n\x01%1_0");
    Save();
    ASSERT_EQ(StoredData().DynamicObjects.size(), 1u);
    EXPECT_EQ(Vector3(StoredData().DynamicObjects[0].Position).x, 0);
}

TEST_F(SaveLoad, ObjectsCreatedDuringPlayAreUnloadedWithTheirWorld) {
    Enter();
    Ref<SceneObject> made = &World::Create("Sparkle");
    Leave();
    // The reference turns empty when its object is destroyed, while the application outlives the
    // world.
    EXPECT_FALSE(made);
    EXPECT_TRUE(App::Instance);
}

TEST_F(SaveLoad, OnlyPlainNamesBecomeFiles) {
    PersistentRegistryType& registry = RegistryManager::Instance->Registry();
    // A separator or a parent folder in a key would lead out of the data folder, so such keys are
    // refused for saving and loading alike.
    for (const char* key : {"../outside", "a/b", "a\\b", ".."}) {
        EXPECT_FALSE(registry.Save(key, "x")) << key;
        EXPECT_EQ(registry.Load(key), "") << key;
    }
    EXPECT_EQ(Files().size(), 0u);
    // The literal is split because a hexadecimal escape takes in the hex digits that follow it:
    // the e would become part of \x9F.
    EXPECT_TRUE(registry.Save("Gr\xC3\xBC\xC3\x9F"
                              "e",
                              "Z\xC3\xA4hne"));
    EXPECT_EQ(registry.Load("Gr\xC3\xBC\xC3\x9F"
                            "e"),
              "Z\xC3\xA4hne");
}

TEST_F(SaveLoad, AnAuthorsDefaultSaveReplacesTheOldOneAndStartsNewWorlds) {
    auto content = DataFolder() / "content";
    std::filesystem::create_directories(content);
    // Saving a default world writes into the opened content, so the test works on a copy.
    std::filesystem::copy(TestsFolder() / "game/content", content, std::filesystem::copy_options::recursive);
    Resources::Open({content});
    Enter();
    Vector2 place = PlaceOf(Put("Cube", {2, 0}));
    DefaultSaveLoadRoutine("World").Save();
    Leave();
    // Otherwise Enter would load the save that Leave has just written, and the default one would
    // go untested.
    SaveLoadRoutineBase::ResetSaves();

    Resources::Open({content});
    // One entry means that the new default took the place of the old one instead of lying beside
    // it.
    EXPECT_EQ(Resources::List("texts", "Save/World/Default").size(), 1u);
    Enter();
    EXPECT_EQ(Things(), 2u);
    EXPECT_LT(Distance(PlaceOf(*Thing("Cube")), place), 1e-3f);
    EXPECT_EQ(console.Errors(), 0);
}

} // namespace game
