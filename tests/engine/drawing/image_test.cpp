#include "engine/drawing/image.h"

#include "engine/basics/errors.h"

#include <gtest/gtest.h>

namespace engine {

static Image Colorful() {
    Image image(5, 3);
    for (size_t i = 0; i < image.pixels.size(); i++) {
        auto step = static_cast<uint8_t>(i * 17);
        image.pixels[i] = {step, static_cast<uint8_t>(255 - step), 7, static_cast<uint8_t>(i * 18)};
    }
    return image;
}

TEST(Image, SurvivesAPngRoundTrip) {
    Image image = Colorful(), read = Image::FromBytes(image.ToPng());
    EXPECT_EQ(read.width, 5);
    EXPECT_EQ(read.pixels, image.pixels);
}

TEST(Image, RejectsDataThatIsNotAnImage) {
    std::string png = Colorful().ToPng();
    for (const std::string& bytes :
         {std::string(), std::string("hello"), png.substr(0, 40), std::string("<svg></svg>")})
        EXPECT_THROW(Image::FromBytes(bytes), FormatError);
}

TEST(Image, OutlinesAnSvgThatAsksForItButNotItsShadow) {
    auto draw = [](const std::string& attribute) {
        return Image::FromBytes(R"(<svg width="30" height="20" viewBox="0 0 30 20")" + attribute + R"(>
            <rect width="30" height="20" fill="#fff" opacity=".13"/><rect width="20" height="20" fill="#fff"/></svg>)",
                                2);
    };
    Image plain = draw(""), outlined = draw(R"( class="outlined")");
    for (int x : {0, 1, 38, 39}) { // at the image's border, and beside the shadow
        EXPECT_EQ(plain.At(x, 20), Color32(255, 255, 255)) << x;
        EXPECT_LT(outlined.At(x, 20).g, 64) << x;
        EXPECT_EQ(outlined.At(x, 20).a, 255) << x;
    }
    for (int x : {4, 20, 35, 41, 59}) EXPECT_EQ(outlined.At(x, 20), plain.At(x, 20)) << x;
}

TEST(Image, CutsTheOutlineOutAtAJoint) {
    Image limb =
        Image::FromBytes(R"(<svg width="20" height="40" viewBox="-10 -10 20 40" class="outlined" data-joint="0 -8 9">
        <rect x="-10" y="-10" width="20" height="40" fill="#fff"/></svg>)",
                         2);
    EXPECT_EQ(limb.At(20, 0).a, 0);
    EXPECT_EQ(limb.At(20, 5), Color32(255, 255, 255));
    EXPECT_EQ(limb.At(20, 79).a, 255);
    EXPECT_LT(limb.At(20, 79).g, 64);
}

TEST(Image, CutsFromTheLowerLeftAndOnlyInside) {
    Image image = Colorful(), part = image.Cut({1, 0, 2, 2});
    EXPECT_EQ(part.At(0, 1), image.At(1, 2));
    EXPECT_EQ(part.At(1, 0), image.At(2, 1));
    for (Rect outside : {Rect{4, 0, 2, 1}, Rect{-1, 0, 2, 1}, Rect{0, 2, 1, 2}})
        EXPECT_THROW(image.Cut(outside), OutOfRangeError);
}

TEST(Image, HalvingIgnoresTheColourOfTransparentPixels) {
    Image image(3, 2, {0, 255, 0, 0});
    image.At(0, 0) = image.At(1, 1) = {200, 0, 0, 255};
    Image half = image.Half();
    ASSERT_EQ(half.pixels.size(), 1u);
    EXPECT_EQ(half.At(0, 0), (Color32{200, 0, 0, 127}));
}

} // namespace engine
