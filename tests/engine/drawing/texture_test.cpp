#include "engine/drawing/atlas.h"
#include "engine/drawing/texture.h"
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
        return texture.Spot(pixels, false).texture;
    }
    static void UploadAllPrepared() {
        for (; Texture::PreparedCount() > 0; std::this_thread::yield()) Texture::UploadPrepared();
    }
};

TEST_F(TextureTest, AZoomedLargePictureStaysWithinTheGpuSizeLimit) {
    OpenScreen();
    Screen::SetSize(1280, 720);
    Texture landscape(Svg(2560));
    size_t before = GpuTexture::BytesInUse();
    landscape.Spot(20, false);
    EXPECT_EQ(GpuTexture::BytesInUse() - before, 4096 * 16 * sizeof(Color32));
}

TEST_F(TextureTest, APreparedPictureIsUploadedBeforeItIsDrawn) {
    OpenScreen();
    Texture large(Svg(2560));
    size_t before = GpuTexture::BytesInUse();
    large.Prepare();
    UploadAllPrepared();
    size_t ready = GpuTexture::BytesInUse();
    EXPECT_GT(ready, before);
    large.Spot(1, false);
    EXPECT_EQ(GpuTexture::BytesInUse(), ready);
}

TEST_F(TextureTest, ReleasingFreesOnlyUnusedLargePictures) {
    OpenScreen();
    Texture usedLarge(Svg(700)), unusedLarge(Svg(700)), unusedSmall(Svg(600));
    auto used = PlaceOf(usedLarge), unused = PlaceOf(unusedLarge), small = PlaceOf(unusedSmall);

    Texture::ReleaseLargeExcept({&usedLarge});
    EXPECT_FALSE(used.expired());
    EXPECT_TRUE(unused.expired());
    EXPECT_FALSE(small.expired());
    EXPECT_FALSE(PlaceOf(unusedLarge).expired());
}

TEST_F(TextureTest, OtherResolutionsArriveWithoutAWait) {
    OpenScreen();
    Screen::SetSize(1280, 720);
    Texture texture(Svg(700));
    auto first = PlaceOf(texture).lock();
    int waits = Texture::WaitCount();
    for (int frame = 0; frame < 2; frame++) { // two renderers show it, at different sizes
        EXPECT_EQ(PlaceOf(texture, 2).lock() == first, frame == 0);
        EXPECT_FALSE(PlaceOf(texture, 4).expired());
        UploadAllPrepared();
    }
    EXPECT_NE(PlaceOf(texture, 4).lock(), PlaceOf(texture, 2).lock());
    EXPECT_EQ(Texture::WaitCount(), waits);
}

TEST_F(TextureTest, ANewScreenSizeReplacesTheOldResolution) {
    OpenScreen();
    Screen::SetSize(1280, 720);
    Texture texture(Svg(700));
    auto old = PlaceOf(texture);
    Screen::SetSize(1920, 1080);
    EXPECT_EQ(PlaceOf(texture, 1.5f).lock(), old.lock());
    UploadAllPrepared();
    EXPECT_TRUE(old.expired());
}

TEST_F(TextureTest, WriteReplacesTheFilesImage) {
    OpenScreen();
    Texture texture(Svg(20));
    auto before = texture.Spot(1, false).texture;
    Image image(3, 2);
    image.pixels[4] = {255, 0, 0, 255};
    texture.Write(image);
    EXPECT_EQ(texture.Size(), Vector2(3, 2));
    EXPECT_EQ(texture.Read().pixels, image.pixels);
    EXPECT_NE(texture.Spot(1, false).texture, before);
}

} // namespace engine
