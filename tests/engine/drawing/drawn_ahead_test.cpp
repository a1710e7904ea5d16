#include "engine/drawing/drawn_ahead.h"

#include "engine/basics/errors.h"

#include <gtest/gtest.h>

namespace engine {

TEST(DrawnAhead, IsDrawnOnceWhicheverThreadStarts) {
    std::atomic<int> drawn = 0;
    std::vector<std::unique_ptr<DrawnAhead>> pictures;
    for (int i = 1; i <= 50; i++)
        pictures.push_back(std::make_unique<DrawnAhead>([&drawn, i] { return drawn++, Image(i, 1); }));
    for (int i = 50; i > 0; i--) EXPECT_EQ(pictures[static_cast<size_t>(i - 1)]->Take().width, i);
    EXPECT_EQ(drawn, 50);
    EXPECT_THROW(DrawnAhead([]() -> Image { throw FormatError("faulty"); }).Take(), FormatError);
}

} // namespace engine
