#include "engine/data/after_read.h"
#include "engine/data/data_asset.h"
#include "engine/data/files.h"
#include "engine/data/resources.h"
#include "engine/data/scene_load.h"
#include "engine/objects/world.h"

#include "engine/basics/console.h"
#include "engine/basics/errors.h"
#include "engine/drawing/skinned_mesh_renderer.h"

#include <gtest/gtest.h>

namespace engine {

class SoapSettings : public DataAsset {
public:
    float m_Foam = 0;
    Ref<SoapSettings> m_Richer;
    void Fields(FieldList&) override;
};
FIELDS(SoapSettings, DataAsset, m_Foam, m_Richer)

class Soap : public Component {
public:
    float m_Size = 1;
    Vector3 m_Offset;
    Color m_Color{0, 0, 0, 0}; // a colour string without alpha makes it opaque
    std::vector<std::string> m_Names;
    Ref<SceneObject> m_Dish;
    Ref<Soap> m_Other;
    Ref<SoapSettings> m_Settings;
    void Fields(FieldList&) override;
};
FIELDS(Soap, Component, m_Size, m_Offset, m_Color, m_Names, m_Dish, m_Other, m_Settings)

class Fuse : public Component, public IAfterRead {
public:
    void AfterRead() override { throw InvalidOperationError("blown"); }
};

// Writes content files into a folder of its own and opens it.
class SceneFile : public testing::Test {
protected:
    void SetUp() override {
        Register<Soap, Fuse>();
        RegisterData<SoapSettings>();
        m_Folder = std::filesystem::temp_directory_path() / ("medvale-test-" + std::to_string(getpid()));
        WriteFile(m_Folder / "data/rich.json", R"({"$type": "SoapSettings", "m_Foam": 3})");
    }
    void TearDown() override {
        World::Clear();
        Resources::Close();
        std::filesystem::remove_all(m_Folder);
    }
    void Write(const char* path, const char* text) { WriteFile(m_Folder / path, text); }
    void Load(const char* scene) {
        Resources::Open({m_Folder});
        auto load = SceneLoads::Start(scene);
        for (int i = 0; i < 5 && !load->Done(); i++) SceneLoads::Step();
        EXPECT_TRUE(load->Done());
    }
    std::filesystem::path m_Folder;
    ConsoleRecord m_Console;
};

TEST_F(SceneFile, ObjectsAreMadeOfTemplatesWithChanges) {
    Write("templates/Things/Soap.json", R"({"name": "Soap", "tag": "Wash",
        "components": {"Soap": {"m_Size": 2, "m_Dish": "Dish", "m_Settings": "rich"}},
        "children": [{"name": "Dish", "at": [0, -1]}, {"name": "Lid"}]})");
    Write("scenes/Bath.json", R"({"objects": [
        {"name": "Plain", "from": "Things/Soap"},
        {"name": "Big", "from": "Things/Soap", "at": [3, 4], "turn": 90, "layer": "Ground",
         "components": {"Soap": {"m_Size": 5, "m_Color": "#ff0000", "m_Names": ["a", "b"], "m_Other": "Plain"}, "Soap 2": {}},
         "children": [{"name": "Dish", "scale": 2}, {"name": "Label"}]}]})");
    Load("Bath");
    EXPECT_EQ(m_Console.Errors(), 0);
    SceneObject* big = World::Find("Big");
    ASSERT_TRUE(big);
    Soap& soap = *big->Get<Soap>();
    EXPECT_EQ(soap.m_Size, 5);
    EXPECT_EQ(soap.m_Color, (Color{1, 0, 0, 1}));
    EXPECT_EQ(soap.m_Names, (std::vector<std::string>{"a", "b"}));
    EXPECT_EQ(soap.m_Dish.Get(), World::Find("Big/Dish"));
    EXPECT_EQ(soap.m_Other.Get(), World::Find("Plain")->Get<Soap>());
    EXPECT_EQ(soap.m_Settings->m_Foam, 3);
    EXPECT_EQ(big->All<Soap>(In::Object).size(), 2u);
    EXPECT_EQ(big->m_Tag, "Wash");
    EXPECT_EQ(big->Children().size(), 3u);
    EXPECT_EQ(World::Find("Big/Dish")->Position(), Vector3(4, 4));
    EXPECT_EQ(World::Find("Plain")->Get<Soap>()->m_Size, 2);
}

TEST_F(SceneFile, ChildrenWithTheSameNameAreAllCreated) {
    Write("scenes/Tree.json",
          R"({"objects": [{"name": "Tree", "children": [{"name": "Leaf"}, {"name": "Leaf", "at": [1, 0]}]}]})");
    Load("Tree");
    ASSERT_EQ(World::Find("Tree")->Children().size(), 2u);
    EXPECT_EQ(World::Find("Tree")->Child(1)->Position(), Vector3(1, 0));
}

TEST_F(SceneFile, APathChangesADescendantOfTheBaseAndIsReportedIfThereIsNone) {
    Write("templates/Tree.json",
          R"({"name": "Tree", "children": [{"name": "Branch", "children": [{"name": "Leaf"}]}]})");
    Write("scenes/Park.json", R"({"objects": [{"from": "Tree", "children": [{"name": "Branch/Leaf", "at": [1, 0]},
        {"name": "Branch/Nest"}]}]})");
    Load("Park");
    EXPECT_EQ(World::Find("Tree/Branch/Leaf")->Position(), Vector3(1, 0));
    EXPECT_EQ(World::Find("Tree")->Children().size(), 1u);
    EXPECT_EQ(m_Console.Count("Park.json: line 2: Tree has no child \"Branch/Nest\"", Severity::Error), 1);
}

struct Fault {
    const char* object;
    const char* message;
};

TEST_F(SceneFile, AFaultyObjectIsReportedWithItsLocationAndSkipped) {
    for (Fault fault : {
             Fault{R"({"name": "Bad", "components": {"Soup": {}}})", "line 3: no such component: Soup"},
             Fault{R"({"name": "Bad", "components": {"Soap": {"m_Sizes": 1}}})", "line 3: m_Sizes: expected no member"},
             Fault{R"({"name": "Bad", "components": {"Soap": {"m_Size": "big"}}})",
                   "line 3: m_Size: expected a number"},
             Fault{R"({"name": "Bad", "components": {"Soap": {"m_Dish": "Nowhere"}}})",
                   "line 3: m_Dish: expected a reference"},
             Fault{R"({"name": "Bad", "components": {"Soap": {"m_Offset": {"x": 1, "Y": 2}}}})",
                   "line 3: m_Offset: expected numbers for xyz"},
             Fault{R"({"name": "Bad", "components": {"Soap": {"m_Color": "#12345g"}}})",
                   "line 3: m_Color: expected numbers for rgba"},
             Fault{R"({"name": "Bad", "layer": "Attic"})", "no such layer: Attic"},
             Fault{R"({"name": "Bad", "active": "no"})", "line 3: expected true or false"},
             Fault{R"({"name": "Bad", "colour": 1})", "an object has no \"colour\""},
             Fault{R"({"name": "Bad", "from": "Things/None"})", "no such template: Things/None"},
             Fault{R"({"name": "Bad", "components": {"Fuse": {}}})", "blown (Bad (Fuse))"},
         }) {
        World::Clear();
        m_Console.Clear();
        Write("scenes/Room.json",
              (std::string("{\"objects\": [\n{\"name\": \"Good\"},\n") + fault.object + "]}").c_str());
        Load("Room");
        EXPECT_EQ(m_Console.Count(fault.message, Severity::Error), 1) << fault.message;
        EXPECT_EQ(m_Console.Errors(), 1);
        EXPECT_TRUE(World::Find("Good"));
        EXPECT_FALSE(World::Find("Bad"));
    }
}

TEST_F(SceneFile, ATemplateIsNeitherDestroyedNorMixedWithLiveObjects) {
    Write("templates/Ball.json", R"({"name": "Ball", "components": {"Soap": {}}, "children": [{"name": "Valve"}]})");
    Resources::Open({m_Folder});
    Ref<SceneObject> ball = Resources::LoadTemplate("Ball");
    World::DestroyNow(ball);
    World::DestroyNow(ball->Get<Soap>());
    EXPECT_EQ(m_Console.Count("can't destroy a template"), 2);
    SceneObject& live = World::Create("live");
    EXPECT_THROW(live.SetParent(ball.Get()), ArgumentError);
    EXPECT_THROW(ball->Child(0)->SetParent(&live), ArgumentError);
    EXPECT_TRUE(Resources::LoadTemplate("Ball")->Get<Soap>());
}

TEST_F(SceneFile, RecordsThatReferToEachOtherAreAFault) {
    Write("data/egg.json", R"({"$type": "SoapSettings", "m_Richer": "hen"})");
    Write("data/hen.json", R"({"$type": "SoapSettings", "m_Richer": "egg"})");
    Resources::Open({m_Folder});
    EXPECT_FALSE(Resources::Load<DataAsset>("egg"));
    EXPECT_EQ(m_Console.Count("m_Richer: expected a reference", Severity::Error), 2);
}

TEST_F(SceneFile, InvalidJsonIsReportedAndTheSceneOpensEmpty) {
    Write("scenes/Room.json", "{\"objects\": [\n{\"name\" \"Bad\"}]}");
    Load("Room");
    EXPECT_EQ(m_Console.Count("Room.json: line 2: expected \":\"", Severity::Error), 1);
}

TEST_F(SceneFile, ASkinnedMeshBindsInItsTemplatesPose) {
    Write("templates/Person.json", R"({"name": "Person", "children": [
        {"name": "Hip", "at": [0, 1]},
        {"name": "Skirt", "active": false,
         "components": {"SkinnedMeshRenderer": {"m_Bones": ["Hip"], "m_Area": [-1, -1, 2, 2]}}}]})");
    Resources::Open({m_Folder});
    SceneObject& person = World::Copy(*Resources::LoadTemplate("Person"));
    person.Find("Hip")->SetLocalPosition({2, 1});
    person.Find("Skirt")->SetActive(true);
    EXPECT_EQ(person.Find("Skirt")->Get<SkinnedMeshRenderer>()->WorldBounds().center, Vector3(2, 0));
}

} // namespace engine
