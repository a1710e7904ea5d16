#include "engine/data/resources.h"
#include "engine/data/scene_load.h"
#include "engine/drawing/drawing.h"
#include "engine/interface/canvas.h"
#include "engine/objects/world.h"
#include "engine/window/window.h"
#include "folders.h"
#include "game/screens/map/map.h"
#include "game/screens/map/map_camera_controll.h"
#include "game/test_world.h"

#include <benchmark/benchmark.h>

namespace game {

namespace {

// A whole frame of the map, zoomed out so that everything on it is in view, without the driver's part. 0.5 ms.
void MapFrame(benchmark::State& state) {
    Window::Open({.headless = true});
    TestWorld::Prepare({ContentFolder()});
    Drawing::ShowFrames(false);
    World::Copy(*Resources::LoadTemplate("GuiElementsManager"));
    SceneObject& screen = World::Create("Screen");
    screen.Add<Canvas>();
    World::Copy(*Resources::LoadTemplate("LargeDataPrefabs/MapButtons"), &screen);
    auto load = SceneLoads::Start("Map");
    while (!load->Done()) TestWorld::Frames(1);
    Map::Instance->ScaleMap(true);
    MapCameraControll::Instance->SetZoom(1);
    TestWorld::Frames(100);
    const Camera& camera = *MapCameraControll::Instance->GetCamera();
    DrawList list;
    Drawing::List(camera, list); // draws all pictures
    for (auto _ : state) {
        TestWorld::Frames(1);
        Drawing::List(camera, list);
    }
    Drawing::ShowFrames(true);
    TestWorld::Close();
    Window::Close();
}
BENCHMARK(MapFrame)->Unit(benchmark::kMillisecond);

} // namespace

} // namespace game
