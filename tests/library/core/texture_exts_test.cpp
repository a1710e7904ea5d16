#include "library/core/texture_exts.h"

#include "engine/drawing/image_texture.h"
#include "engine/objects/world.h"
#include "library/core/scene_reference.h"

#include <gtest/gtest.h>

namespace library {

TEST(TextureExts_, TheBorderOfAPictureIsCutOff) {
    struct Case {
        const char* name;
        Rect picture;                   // from the upper left
        int width, height, whole = 100; // the last is the height of the picture before
    };
    for (const Case& c : {Case{"in the middle", {40, 50, 21, 21}, 40, 30},
                          {"over all", {1, 0, 99, 99}, 99, 99},
                          {"as wide as the whole", {0, 45, 100, 11}, 99, 20},
                          {"in a single row", {40, 0, 21, 1}, 100, 1, 1},
                          {"nothing", {}, 100, 100}}) {
        Image image(100, c.whole);
        for (int x = 0; x < image.width; x++)
            for (int y = 0; y < image.height; y++)
                if (c.picture.Contains({static_cast<float>(x), static_cast<float>(y)})) image.At(x, y) = {255, 0, 0};
        ImageTexture texture(image);
        Ref<Texture> cut = ClipTransparentPixels(&texture);
        EXPECT_EQ(cut->Width(), c.width) << c.name;
        EXPECT_EQ(cut->Height(), c.height) << c.name;
        if (cut != &texture) World::DestroyNow(cut);
    }
    EXPECT_FALSE(ClipTransparentPixels(nullptr));
    World::Clear();
}

TEST(SceneReference, ExtractsTheSceneName) {
    SceneReference scene;
    EXPECT_TRUE(scene.IsEmpty());
    scene.SetScenePath("Scenes/Floors/Ward.json");
    EXPECT_EQ(scene.SceneName(), "Ward");
}

} // namespace library
