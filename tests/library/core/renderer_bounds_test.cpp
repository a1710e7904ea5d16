#include "library/core/renderer_bounds.h"

#include "engine/drawing/line_renderer.h"
#include "engine/motion/particles_renderer.h"
#include "engine/objects/world.h"

#include <gtest/gtest.h>

namespace library {

namespace {
struct Box : Renderer {
    Bounds m_Bounds;
    Bounds WorldBounds() const override { return m_Bounds; }
    void Draw(DrawList&) const override {}
};
} // namespace

TEST(RendererBounds, ContainEverythingVisible) {
    SceneObject& object = World::Create("boxes");
    auto add = [&](Vector3 center, float halfSize) {
        Box& box = object.Add<Box>();
        box.m_Bounds = {center, {halfSize, halfSize, halfSize}};
        return &box;
    };
    Box *first = add({0, 0, 0}, 0.5f), *second = add({2, 0, 0}, 0.5f), *off = add({9, 9, 9}, 1),
        *tiny = add({9, 0, 0}, 0.002f);
    off->SetEnabled(false);
    auto& line = object.Add<LineRenderer>();
    line.m_Points = {{0, 0}, {9, 9}};
    EXPECT_FALSE(CombinedBounds({off, tiny, &line, &object.Add<ParticlesRenderer>()}));
    Option<Bounds> all = CombinedBounds({off, tiny, first, second});
    ASSERT_TRUE(all);
    EXPECT_EQ(all->center, Vector3(1, 0, 0));
    EXPECT_EQ(all->extents, Vector3(1.5f, 0.5f, 0.5f));
    World::Clear();
}

} // namespace library
