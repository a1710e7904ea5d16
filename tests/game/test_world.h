#pragma once

#include "game/saves/save_data.h"
#include "game/world/objects/dynamic_object.h"

#include <filesystem>
#include <string>
#include <vector>

namespace game {

// A small test world: two floors with ground, a table, a shelf with three spots and a glass pane (see `content`),
// driven by touches as a player would. It begins on floor 0 with its default save: one ball at (-3, -3).
class TestWorld {
public:
    // Starts the game without its intro and map. `content` is overlaid on the test's own content.
    static void Open(std::vector<std::filesystem::path> content = {});
    // Sets up only the prerequisites of objects: all classes, the content, a screen, and an empty data folder.
    static void Prepare(const std::vector<std::filesystem::path>& content);
    static void Close();

    // Enter the world as a player does from the map, and leave it again.
    static void Enter();
    static void Save();
    static void Leave();
    static void Frames(int count);
    static void Settle() { Frames(90); } // long enough for any fall to end

    // Returns a world's stored document, without the parts that are never read. The lists' order is meaningless, so
    // they are sorted by id.
    static std::string Stored(const std::string& world = "World");
    static SaveData StoredData(const std::string& world = "World");
    static void Store(const std::string& document);
    static std::filesystem::path SaveFile(const std::string& world = "World");

    // Touch helpers; points are in world space.
    static Vector2 OnScreen(Vector2 at);
    static void Down(int finger, Vector2 at);
    static void Move(int finger, Vector2 at);
    static void Up(int finger);
    static void Drag(int finger, Vector2 from, Vector2 to);

    // Creates an object, resting on the ground below `at`.
    static DynamicObject& Put(const std::string& key, Vector2 at);
    static SceneObject& Find(const std::string& path); // searches the loaded scenes
    static std::string ModelOf(const DynamicObject& thing);
    static Vector2 PlaceOf(const DynamicObject& thing) { return thing.Host().Position().XY(); }
};

} // namespace game
