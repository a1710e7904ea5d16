#include "engine/basics/errors.h"
#include "engine/data/files.h"
#include "engine/drawing/picture_head.h"
#include "folders.h"

#include <gtest/gtest.h>

namespace engine {

// SVG features that our rasteriser silently ignores.
constexpr const char* LeftOut[] = {"<clipPath", "<mask",  "<filter", "<use",    "<text",
                                   "<image",    "<style", "<symbol", "<pattern"};

TEST(ContentPictures, UseOnlySupportedSvgFeatures) {
    int read = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(ContentFolder() / "pictures")) {
        if (entry.path().extension() != ".svg") continue;
        std::string text = ReadFile(entry.path()).value();
        for (const char* feature : LeftOut)
            EXPECT_EQ(text.find(feature), std::string::npos) << entry.path() << " has a " << feature << ">";
        EXPECT_GT(PictureHead::Read(text).width, 0) << entry.path();
        read++;
    }
    EXPECT_GT(read, 100);
}

TEST(PictureHead, GivesSizeAndPivotWithoutDecoding) {
    auto head = [](const std::string& root) { return PictureHead::Read("<?xml?><!-- c --><svg " + root + "></svg>"); };
    struct {
        const char* root;
        int width, height;
        Vector2 pivot;
    } cases[] = {
        {R"(width="140" height="120" viewBox="-70 -110 140 120")", 140, 120, {0.5f, 1 / 12.0f}},
        {R"(width="75px" height="70px" viewBox="-75,-172 150 140")", 75, 70, {0.5f, -32 / 140.0f}}, // hair on a neck
        {R"(viewBox="0 0 90 40")", 90, 40, {0.5f, 0.5f}},
        {R"(width="250" height="250" viewBox="-40 0 300 300")", 250, 250, {0.5f, 0.5f}},
    };
    for (const auto& row : cases) {
        PictureHead read = head(row.root);
        EXPECT_EQ(read.width, row.width) << row.root;
        EXPECT_EQ(read.height, row.height) << row.root;
        EXPECT_EQ(read.pivot, row.pivot) << row.root;
    }
    for (const char* faulty : {"", "width=\"0\" height=\"3\"", "width=\"1e9\" height=\"1\"", "viewBox=\"x\""})
        EXPECT_THROW(head(faulty), FormatError) << faulty;
    EXPECT_THROW(PictureHead::Read("GIF89a"), FormatError);
    for (char highest : {'\0', '\x80'}) { // zero width, and a negative one
        std::string png = "\x89PNG" + std::string(28, '\0');
        png[16] = highest, png[23] = 1;
        EXPECT_THROW(PictureHead::Read(png), FormatError);
    }
}

} // namespace engine
