#pragma once

#include "game/things/objects/dynamic_object.h"
#include "game/world/save/save_data.h"

#include <filesystem>
#include <string>
#include <vector>

namespace game {

// A world of its own: two floors with ground, a table, a shelf of three places and a glass pane (see `content`), played
// by touches as a child plays. It begins on floor 0 with what its default save holds, one ball at (-3, -3).
class TestWorld {
public:
    // The game without its intro and map. Further content lies over the test's own.
    static void Open(std::vector<std::filesystem::path> content = {});
    // Only what comes before the first object: all classes, the content, a screen, and an empty data folder.
    static void Prepare(const std::vector<std::filesystem::path>& content);
    static void Close();

    // Enters the world as a player does from the map, and leaves it again.
    static void Enter();
    static void Save();
    static void Leave();
    static void Frames(int count);
    static void Settle() { Frames(90); } // whatever falls lies by then

    // What is stored of a world now, without what is never read. The order of the lists says nothing, so they are
    // sorted by id.
    static std::string Stored(const std::string& world = "World");
    static SaveData StoredData(const std::string& world = "World");
    static void Store(const std::string& document);
    static std::filesystem::path SaveFile(const std::string& world = "World");

    // Fingers, by points of the world.
    static Vector2 OnScreen(Vector2 at);
    static void Down(int finger, Vector2 at);
    static void Move(int finger, Vector2 at);
    static void Up(int finger);
    static void Drag(int finger, Vector2 from, Vector2 to);

    // A new thing, resting below where it is put.
    static DynamicObject& Put(const std::string& key, Vector2 at);
    static SceneObject& Find(const std::string& path); // through the loaded scenes
    static std::string ModelOf(const DynamicObject& thing);
    static Vector2 PlaceOf(const DynamicObject& thing) { return thing.Host().Position().XY(); }
};

} // namespace game
