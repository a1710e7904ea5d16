#include "engine/drawing/atlas.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/texture.h"

#include "drawing_test_base.h"

#include <chrono>

namespace engine {

class TextureTest : public DrawingTest {};

TEST_F(TextureTest, AZoomedLargePictureStaysWithinTheGpuSizeLimit) {
    OpenScreen();
    Screen::SetSize(1280, 720);
    Texture landscape(std::string(R"(<svg xmlns="http://www.w3.org/2000/svg" width="2560" height="10"></svg>)"));
    size_t before = GpuTexture::BytesInUse();
    landscape.Spot(20, false);
    EXPECT_EQ(GpuTexture::BytesInUse() - before, 4096 * 16 * sizeof(Color32));
}

TEST_F(TextureTest, APreparedPictureIsUploadedBeforeItIsDrawn) {
    OpenScreen();
    Texture large(std::string(R"(<svg xmlns="http://www.w3.org/2000/svg" width="2560" height="10"></svg>)"));
    size_t before = GpuTexture::BytesInUse();
    large.Prepare();
    auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
    while (GpuTexture::BytesInUse() == before && std::chrono::steady_clock::now() < end) Texture::UploadPrepared();
    size_t ready = GpuTexture::BytesInUse();
    EXPECT_GT(ready, before);
    large.Spot(1, false);
    EXPECT_EQ(GpuTexture::BytesInUse(), ready);
}

TEST_F(TextureTest, ReleasingFreesUnusedPicturesAndTheirPagesButKeepsOthers) {
    OpenScreen();
    auto svg = [](int width) {
        return R"(<svg xmlns="http://www.w3.org/2000/svg" height="10" width=")" + std::to_string(width) + R"("></svg>)";
    };
    Texture usedLarge(svg(2560)), unusedLarge(svg(2560)), usedSmall(svg(10)), unusedSmall(svg(10));
    auto placeOf = [](const Texture& texture) { return std::weak_ptr(texture.Spot(1, false).texture); };
    auto kept = placeOf(usedLarge), freed = placeOf(unusedLarge), page = placeOf(usedSmall);
    ASSERT_EQ(placeOf(unusedSmall).lock(), page.lock());

    Texture::ReleaseAllBut({&usedLarge, &usedSmall});
    EXPECT_FALSE(kept.expired());
    EXPECT_TRUE(freed.expired());
    EXPECT_TRUE(page.expired());
    EXPECT_FALSE(placeOf(usedSmall).expired());
    EXPECT_FALSE(placeOf(unusedLarge).expired());
}

TEST_F(TextureTest, WriteReplacesTheFilesImage) {
    OpenScreen();
    Texture texture(std::string(R"(<svg xmlns="http://www.w3.org/2000/svg" width="20" height="10"></svg>)"));
    auto before = texture.Spot(1, false).texture;
    Image image(3, 2);
    image.pixels[4] = {255, 0, 0, 255};
    texture.Write(image);
    EXPECT_EQ(texture.Size(), Vector2(3, 2));
    EXPECT_EQ(texture.Read().pixels, image.pixels);
    EXPECT_NE(texture.Spot(1, false).texture, before);
}

} // namespace engine
