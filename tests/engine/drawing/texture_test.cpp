/*
 * Checks when textures get their place in GPU memory, when a better resolution replaces it and
 * when it is freed. Asking a texture for its spot at some scale stands for drawing it. A first
 * request has a place at once, while later resolutions are prepared and appear after an upload,
 * with the old one shown until then. The tests watch this through weak pointers and the count of
 * bytes in use, both of which leave the lifetime of the GPU textures unchanged.
 */
#include "engine/basics/time.h"
#include "engine/drawing/atlas.h"
#include "engine/drawing/draw_list.h"
#include "engine/drawing/file_texture.h"
#include "engine/drawing/image_texture.h"
#include "engine/window/screen.h"

#include "drawing_test_base.h"

#include <thread>

namespace engine {

class TextureTest : public DrawingTest {
protected:
    // Returns an empty picture, 10 pixels high.
    static std::string Svg(int width) {
        return R"(<svg xmlns="http://www.w3.org/2000/svg" height="10" width=")" + std::to_string(width) + R"("></svg>)";
    }
    static std::weak_ptr<GpuTexture> PlaceOf(const Texture& texture, float pixels = 1) {
        // A weak pointer lets a test see that the texture was freed; a shared one would itself
        // keep it alive.
        return texture.Spot(pixels, false).texture;
    }
    static void UploadAllPrepared() {
        // One upload call may come before a picture is ready, so this repeats until none is
        // pending and yields in between.
        for (; FileTexture::PreparedCount() > 0; std::this_thread::yield()) FileTexture::UploadPrepared();
    }
};

TEST_F(TextureTest, AZoomedLargePictureStaysWithinTheGpuSizeLimit) {
    OpenScreen();
    Screen::SetSize(1280, 720);
    FileTexture landscape(Svg(2560));
    size_t before = GpuTexture::BytesInUse();
    landscape.Spot(20, false);
    // The picture of 2560 by 10 gets 4096 by 16, which is 1.6 times its size both ways, although
    // 20 times was asked for.
    EXPECT_EQ(GpuTexture::BytesInUse() - before, 4096 * 16 * sizeof(Color32));
}

TEST_F(TextureTest, APreparedPictureIsUploadedBeforeItIsDrawn) {
    OpenScreen();
    FileTexture large(Svg(2560));
    size_t before = GpuTexture::BytesInUse();
    large.Prepare();
    UploadAllPrepared();
    size_t ready = GpuTexture::BytesInUse();
    EXPECT_GT(ready, before);
    large.Spot(1, false);
    // An unchanged byte count shows that drawing used the prepared upload and made no second one.
    EXPECT_EQ(GpuTexture::BytesInUse(), ready);
}

TEST_F(TextureTest, ReleasingFreesOnlyUnusedLargePictures) {
    OpenScreen();
    FileTexture usedLarge(Svg(700)), unusedLarge(Svg(700)), unusedSmall(Svg(600));
    auto used = PlaceOf(usedLarge), unused = PlaceOf(unusedLarge), small = PlaceOf(unusedSmall);

    FileTexture::ReleaseLargeExcept({&usedLarge});
    EXPECT_FALSE(used.expired());
    EXPECT_TRUE(unused.expired());
    EXPECT_FALSE(small.expired());
    // A released picture isn't lost: the next request gives it a place again.
    EXPECT_FALSE(PlaceOf(unusedLarge).expired());
}

TEST_F(TextureTest, OtherResolutionsArriveWithoutAWait) {
    OpenScreen();
    Screen::SetSize(1280, 720);
    FileTexture texture(Svg(700));
    // Held by a shared pointer, so that no later texture can get the same address and pass for
    // this one in the comparisons.
    auto first = PlaceOf(texture).lock();
    int waits = FileTexture::WaitCount();
    for (int frame = 0; frame < 2; frame++) { // two renderers show it, at different sizes
        // In the first frame the old resolution is still shown; the upload at the end of that
        // frame makes the second one differ.
        EXPECT_EQ(PlaceOf(texture, 2).lock() == first, frame == 0);
        EXPECT_FALSE(PlaceOf(texture, 4).expired());
        UploadAllPrepared();
    }
    EXPECT_NE(PlaceOf(texture, 4).lock(), PlaceOf(texture, 2).lock());
    EXPECT_EQ(FileTexture::WaitCount(), waits);
}

TEST_F(TextureTest, ANewScreenSizeReplacesTheOldResolution) {
    OpenScreen();
    Screen::SetSize(1280, 720);
    FileTexture texture(Svg(700));
    auto old = PlaceOf(texture);
    Screen::SetSize(1920, 1080);
    // 1080 / 720 = 1.5, the scale at which the picture is now drawn. The old resolution bridges
    // the time until the new one is uploaded.
    EXPECT_EQ(PlaceOf(texture, 1.5f).lock(), old.lock());
    UploadAllPrepared();
    EXPECT_TRUE(old.expired());
}

TEST_F(TextureTest, APageOfTheOldScreenSizeIsFreed) {
    OpenScreen();
    Screen::SetSize(1280, 720);
    std::vector<std::unique_ptr<FileTexture>> textures;
    for (int i = 0; i < 3; i++) textures.push_back(std::make_unique<FileTexture>(Svg(20)));
    auto old = PlaceOf(*textures[0]);
    Screen::SetSize(1920, 1080);
    EXPECT_NE(PlaceOf(*textures[1], 1.5f).lock(), old.lock()) << "a new picture would keep the old page alive";
    // The picture on the old page has to be drawn at the new scale as well, because its own place
    // there keeps that page alive until the upload.
    PlaceOf(*textures[0], 1.5f);
    UploadAllPrepared();
    EXPECT_TRUE(old.expired());
}

TEST_F(TextureTest, AZoomedResolutionIsFreedWhenItIsNoLongerDrawn) {
    OpenScreen();
    Screen::SetSize(1280, 720);
    FileTexture texture(Svg(400));
    auto usual = PlaceOf(texture);
    PlaceOf(texture, 4);
    UploadAllPrepared();
    auto zoomed = PlaceOf(texture, 4);
    EXPECT_NE(zoomed.lock(), usual.lock());
    auto runFrames = [&texture](int count, float pixels) {
        for (; count > 0; count--) {
            // A frame lasts 0.01 seconds, so 100 calls make one second.
            Time::Advance(0.01);
            PlaceOf(texture, pixels);
            FileTexture::UploadPrepared();
        }
    };
    runFrames(700, 4);
    // The zoomed texture has been drawn for 7 seconds and then left alone for 3, so neither its
    // age nor a short pause frees it. The next 400 frames bring the pause to 7 seconds.
    runFrames(300, 1);
    EXPECT_FALSE(zoomed.expired());
    runFrames(400, 1);
    EXPECT_TRUE(zoomed.expired());
    EXPECT_FALSE(usual.expired());
}

TEST_F(TextureTest, APictureMadeInCodeIsUploadedOnce) {
    OpenScreen();
    ImageTexture texture(Image(100, 100));
    auto first = PlaceOf(texture);
    for (float pixels : {0.5f, 0.2f}) EXPECT_EQ(PlaceOf(texture, pixels).lock(), first.lock());
}

TEST_F(TextureTest, AListKeepsTheTexturesThatItDraws) {
    OpenScreen();
    GpuTarget target(4, 4);
    Image red(4, 4), blue(4, 4);
    std::ranges::fill(red.pixels, Color32{255, 0, 0, 255});
    std::ranges::fill(blue.pixels, Color32{0, 0, 255, 255});
    DrawList list;
    list.Begin(1);
    auto gone = std::make_unique<ImageTexture>(red);
    list.Quad(gone.get(), {0, 0, 1, 1}, {0, 0, 1, 1}, {1, 1, 1, 1});
    // The list has to hold on to the GPU texture from here on, as the picture it came from no
    // longer does.
    gone.reset();
    ImageTexture next(blue); // the driver gives it the number of a texture that was freed
    next.Spot(1, false);
    Gpu::Draw(list, {&target, {0, 0, 4, 4}, {}});
    target.Finish();
    EXPECT_EQ(target.Read().pixels, red.pixels);
}

} // namespace engine
