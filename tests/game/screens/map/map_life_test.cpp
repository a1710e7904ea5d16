/*
 * Runs the map's ships, chains, labels, billboards and mesh builders one at a time, without the
 * full map screen. Objects come from small templates in the test's own content folder, opened next
 * to the game's. What moves is checked over counted frames, and what is built is checked by its
 * vertices and triangles. The console record shows whether anything complained.
 */
#include "engine/basics/console.h"
#include "engine/drawing/line_renderer.h"
#include "engine/drawing/mesh_renderer.h"
#include "game/screens/map/decoration/map_label.h"
#include "game/screens/map/decoration/map_water.h"
#include "game/screens/map/map.h"
#include "game/screens/map/meshes/island_polygons.h"
#include "game/screens/map/meshes/line_builder.h"
#include "game/screens/map/tracks/map_tracks.h"
#include "services/content_test.h"

#include <set>

namespace game {

// The decoration, tracks and meshes of the map, each on its own.
class MapLife : public services::ContentTest {
protected:
    void SetUp() override {
        ContentTest::SetUp();
        Resources::Open({ContentFolder(), TestsFolder() / "game/screens/map/content"});
    }
    // Wrapping the pointer in a Ref makes a failed Find show up here rather than as a bare null
    // access.
    static const Mesh& MeshOf(const SceneObject* object) { return *Ref(object)->Get<MeshFilter>()->m_Mesh; }

    ConsoleRecord console;
};

TEST_F(MapLife, AShipOnATrackFacesItsDirectionOnlyOnTheWater) {
    SceneObject& voyage = Copy("Voyage");
    auto& track = *voyage.Find("Track")->Get<MapTrack>();
    auto& ship = *voyage.Find("Ship")->Get<MapShip>();
    EXPECT_FLOAT_EQ(track.GetLength(), 9);
    struct Case {
        float length;
        Vector3 position;
        float facing;
        bool flies;
    };
    // Lengths outside the track are clamped to its ends: -1 gives the start and 99 the end at
    // length 9. The cases run on one ship, so the last also checks that it lands and turns back
    // after flying.
    for (Case c : {Case{-1, {4, 0, 0}, 1, false},
                   {3, {1, 0, 0}, -1, false},
                   {6.5f, {1.5f, 2, 0}, -1, true},
                   {99, {3, 4, 0}, -1, true},
                   {0, {4, 0, 0}, 1, false}}) {
        ship.SetPosition(track.GetPosition(c.length), track.GetHeight(c.length));
        EXPECT_LT(Distance(ship.GetPosition(), c.position), 1e-4f) << c.length;
        EXPECT_EQ(ship.Host().LocalScale().x, c.facing) << c.length;
        EXPECT_EQ(ship.Host().Find("Balloon")->Active(), c.flies) << c.length;
        EXPECT_NE(ship.Host().Find("Sail")->Active(), c.flies) << c.length;
    }
}

TEST_F(MapLife, AChainGoesRoundItsLoopWithoutAJump) {
    SceneObject& school = Copy("Map/School");
    SceneObject& member = *school.Find("Chain/C");
    Frames(1);
    float leftmost = 0, rightmost = 0;
    // 25 seconds at 60 frames each. The limit on each step catches a jump where the loop closes,
    // and the width below shows that the member really travelled.
    for (int i = 0; i < 25 * 60; i++) {
        Vector3 before = member.Position();
        Frames(1);
        ASSERT_LT(Distance(member.Position(), before), 0.01f) << "frame " << i;
        leftmost = std::min(leftmost, before.x), rightmost = std::max(rightmost, before.x);
    }
    EXPECT_NEAR(rightmost - leftmost, 2.7f, 0.1f);
}

TEST_F(MapLife, TheNewestFadeOfALabelWinsAndItGrowsWithTheZoom) {
    SceneObject& name = Copy("Map/Name");
    auto& label = *name.Get<MapLabel>();
    const Color& shadow = name.Find("Shadow")->Get<TextRenderer>()->m_Color;
    Frames(10);
    // This fade begins soon after the label appeared, and its result must hold although an earlier
    // one may still be running.
    label.Enable(false);
    Frames(60);
    EXPECT_EQ(shadow.a, 0);
    label.Enable(true);
    Frames(30);
    EXPECT_EQ(shadow.a, 1);
    // The scale does not drop below 1: zooms of 0.23 and -0.2 give the same size.
    for (auto [zoom, scale] : {std::pair{1.0f, 1.154f}, {0.23f, 1.0f}, {-0.2f, 1.0f}}) {
        label.SetZoom(zoom);
        EXPECT_NEAR(name.Find("Text")->LocalScale().x, scale, 1e-4f) << zoom;
    }
}

TEST_F(MapLife, TheBillboardShowsEachPictureOncePerRound) {
    SceneObject& billboard = Copy("Map/Billboard");
    auto& screen = *billboard.Find("Picture")->Get<SpriteRenderer>();
    // Starting a second late puts the samples inside a picture's five seconds, away from the
    // moment of change.
    Frames(60);
    for (int round = 0; round < 3; round++) {
        // A set drops repeats, so three entries after three samples mean three different pictures.
        std::set<Sprite*> shown;
        for (int i = 0; i < 3; i++) shown.insert(screen.m_Sprite.Get()), Frames(5 * 60);
        EXPECT_EQ(shown.size(), 3u);
    }
}

TEST_F(MapLife, EmptyListsDoNothing) {
    // An object that has nothing to move must stay at the origin and not trip over its empty
    // lists.
    SceneObject& empty = Copy("Empty");
    Frames(5);
    EXPECT_EQ(empty.Position(), Vector3());
    EXPECT_EQ(console.Errors(), 0);
}

TEST_F(MapLife, ARibbonSurvivesAHairpinAndManyPoints) {
    SceneObject& path = World::Create("Path");
    auto& builder = path.Add<LineBuilder>();
    // The line runs to x = 4 and straight back. At the turn the two directions cancel out, which
    // could make the width zero or endless; there it must be 0.2 like at the ends.
    builder.BuildMesh(std::vector<Vector3>{{0, 0, 0}, {2, 0, 0}, {4, 0, 0}, {2, 0, 0}}, {0, 0}, {1, 1});
    const Mesh& mesh = MeshOf(&path);
    // Vertices 2n and 2n + 1 are the two edges of the ribbon at point n, so their distance is its
    // width there.
    for (auto [pair, width] : {std::pair{0u, 0.2f}, {1u, 0.4f}, {2u, 0.2f}, {3u, 0.2f}})
        EXPECT_NEAR(Distance(mesh.m_Vertices[2 * pair], mesh.m_Vertices[2 * pair + 1]), width, 1e-5f) << pair;

    for (int i = 0; i < 303; i++) World::Create("Marker", &path).SetPosition({static_cast<float>(i), 0, 0});
    builder.Build();
    // 303 markers give 300 stretches of 8 steps, with two vertices each: 4800 in all. The mesh is
    // refilled in place, so the reference from above still holds.
    EXPECT_EQ(mesh.m_Vertices.size(), 2u * 300 * 8);
}

TEST_F(MapLife, AnEdgeBandClosesAndIsThinnerAtTheTop) {
    SceneObject& square = Copy("Square");
    square.Add<EdgeLinePolygon>().Build();
    const Mesh& mesh = MeshOf(&square);
    // Four corners and the first one again make five pairs. Four sides of two triangles need 24
    // indices.
    ASSERT_EQ(mesh.m_Vertices.size(), 10u);
    EXPECT_EQ(mesh.m_Triangles.size(), 24u);
    EXPECT_EQ(mesh.m_Vertices[9], mesh.m_Vertices[1]);
    // Vertex 1 lies 0.0707 below y = 0, but vertex 5 only 0.0357 above y = 2, about half as far.
    EXPECT_NEAR(mesh.m_Vertices[1].y, -0.0707f, 1e-3f);
    EXPECT_NEAR(mesh.m_Vertices[5].y, 2.0357f, 1e-3f);
}

TEST_F(MapLife, CombinersReplaceTheirSourcesByOneMesh) {
    World::Create("Map").Add<Map>();
    SceneObject& merged = Copy("Merged");
    Frames(1);
    // The sources are gone, and where there was nothing to merge no merged object may appear.
    for (const char* gone : {"Near", "Round", "Nothing", "No meshes/MapMerge"}) EXPECT_FALSE(merged.Find(gone)) << gone;

    const Mesh& meshes = MeshOf(merged.Find("Meshes/MapMerge"));
    ASSERT_EQ(meshes.m_Vertices.size(), 4u + 8);
    EXPECT_EQ(meshes.m_Colors.size(), meshes.m_Vertices.size());
    EXPECT_EQ(meshes.m_Vertices[0], Vector3(9, 0, 0));
    // Twelve vertices end at index 11. The second mesh's indices must be shifted by the vertices
    // before it, or they would point into the first.
    EXPECT_EQ(std::ranges::max(meshes.m_Triangles), 11);

    const Mesh& sprites = MeshOf(merged.Find("Sprites/MapMerge"));
    // Both sprites have the same shape, so each fills half of the vertices.
    size_t count = sprites.m_Vertices.size() / 2;
    ASSERT_GT(count, 0u);
    for (size_t i = 0; i < count; i++) { // the farther, flipped one comes first
        // The mirrored sprite has the opposite x and lies at z = 1. It must come first, because
        // triangles in one mesh are drawn in their order and the nearer sprite has to cover it.
        Vector3 plain = sprites.m_Vertices[count + i];
        EXPECT_EQ(sprites.m_Vertices[i], Vector3(-plain.x, plain.y, 1));
    }
    EXPECT_TRUE(merged.All<SpriteRenderer>(In::ActiveBelow).empty());
}

TEST_F(MapLife, SketchesVanishTheBackButtonStartsAsHomeAndARouteIsALoop) {
    SceneObject& helpers = Copy("Helpers");
    Frames(1);
    EXPECT_FALSE(helpers.Find("Sketch"));
    EXPECT_TRUE(helpers.Find("Back/House")->Get<Renderer>()->Enabled());
    EXPECT_FALSE(helpers.Find("Back/Arrow")->Get<Renderer>()->Enabled());
    // The first point comes again at the end, so three points make a closed line of four.
    helpers.Find("Route")->Get<MapDebugLine>()->Show();
    EXPECT_EQ(helpers.Find("Route")->Get<LineRenderer>()->m_Points,
              (std::vector<Vector3>{{1, 0, 0}, {2, 0, 0}, {2, 1, 0}, {1, 0, 0}}));
}

} // namespace game
