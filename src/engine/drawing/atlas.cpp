/*
 * Places pictures on shared texture pages and returns the UVs where they landed. Add looks for a
 * page of the same scale whose Skyline has room, or starts a new one, and Put uploads the picture
 * with its repeated edge. The list of pages holds only weak pointers, so the returned spots decide
 * how long a texture lives, and Add clears out dead pages before it searches.
 */
#include "engine/drawing/atlas.h"

#include <optional>
#include <vector>

namespace engine {

namespace {

// With its gutters a picture measures at most 516 pixels, which fits on a new page beside the
// reserved corner. Add relies on this when it uses the result of Take on a new page.
constexpr int LargestSide = Atlas::PageSize / 2;
constexpr int Gutter = 2; // pixels of repeated edge around each picture, for texture filtering

// Packs a square from the bottom, tracking the top edge of the used area as steps from left to right. Each picture goes
// where its top is lowest.
class Skyline {
public:
    struct Corner {
        int x, y;
    };
    // Tries the left end of each step; the leftmost wins a tie. If nothing fits, the used area
    // stays unchanged.
    std::optional<Corner> Take(int width, int height) {
        std::optional<Corner> best;
        for (size_t i = 0; i < m_Steps.size(); i++) {
            int x = m_Steps[i].x, y = HeightOver(i, width);
            if (x + width <= Atlas::PageSize && y + height <= Atlas::PageSize && (!best || y < best->y)) best = {x, y};
        }
        if (best) Raise(best->x, width, best->y + height);
        return best;
    }

private:
    int End(size_t i) const { return i + 1 < m_Steps.size() ? m_Steps[i + 1].x : Atlas::PageSize; }
    int HeightOver(size_t first, int width) const {
        int height = 0;
        // A picture rests on the highest step below it, so gaps under it are lost.
        for (size_t i = first; i < m_Steps.size() && m_Steps[i].x < m_Steps[first].x + width; i++)
            height = std::max(height, m_Steps[i].y);
        return height;
    }
    // `x` must be the start of a step. With the steps (0, 4) and (4, 0), raising 100 pixels from x
    // = 4 to 50 gives (0, 4), (4, 50) and (104, 0): the part that sticks out on the right keeps
    // its height.
    void Raise(int x, int width, int height) {
        std::vector<Corner> steps;
        for (size_t i = 0; i < m_Steps.size(); i++) {
            if (m_Steps[i].x == x) steps.push_back({x, height});
            if (m_Steps[i].x < x || m_Steps[i].x >= x + width)
                steps.push_back(m_Steps[i]);
            else if (End(i) > x + width)
                steps.push_back({x + width, m_Steps[i].y});
        }
        m_Steps = std::move(steps);
    }
    // Ordered by x. Each step reaches to the next one, the last to the page's edge.
    std::vector<Corner> m_Steps{{0, 0}};
};

struct Page {
    std::weak_ptr<GpuTexture> texture;
    float scale;
    Skyline free;
};
std::vector<Page> g_Pages;

// `texture` receives the owning pointer, which the caller must keep. The returned reference is
// valid until g_Pages changes.
Page& AddPage(std::shared_ptr<GpuTexture>& texture, float scale) {
    texture = std::make_shared<GpuTexture>(Atlas::PageSize, Atlas::PageSize);
    texture->Write(0, 0, Image(4, 4, {}));
    Page& page = g_Pages.emplace_back(Page{texture, scale, {}});
    // Reserves the corner around WhitePlace, which lies 2 pixels in, so that no picture covers it.
    page.free.Take(4, 4);
    return page;
}

// The result is valid until the next call: fresh memory for each picture costs milliseconds in page faults.
const Image& WithGutter(const Image& image) {
    static Image wide;
    wide.width = image.width + 2 * Gutter;
    wide.height = image.height + 2 * Gutter;
    wide.pixels.resize(static_cast<size_t>(wide.width * wide.height));
    for (int y = 0; y < wide.height; y++) {
        // Rows outside the image repeat its first or last one: for a height of 10, y = 0 to 2 give
        // row 0 and y = 11 to 13 give row 9. The image must not be empty.
        int from = std::clamp(y - Gutter, 0, image.height - 1);
        std::fill_n(&wide.At(0, y), Gutter, image.At(0, from));
        std::copy_n(image.pixels.begin() + static_cast<std::ptrdiff_t>(from) * image.width, image.width,
                    &wide.At(Gutter, y));
        std::fill_n(&wide.At(Gutter + image.width, y), Gutter, image.At(image.width - 1, from));
    }
    return wide;
}

TextureSpot Put(const std::shared_ptr<GpuTexture>& page, const Image& image, Skyline::Corner corner) {
    page->Write(corner.x, corner.y, WithGutter(image));
    constexpr float Unit = 1.0f / Atlas::PageSize;
    // The UVs leave out the gutter: a picture 100 pixels wide at x = 4 spans 6/1024 to 106/1024.
    float left = static_cast<float>(corner.x + Gutter) * Unit, top = static_cast<float>(corner.y + Gutter) * Unit;
    float width = static_cast<float>(image.width) * Unit, height = static_cast<float>(image.height) * Unit;
    return {page, {left, top + height}, {left + width, top}, true};
}

} // namespace

TextureSpot Atlas::Add(const Image& image, float scale) {
    if (std::max(image.width, image.height) > LargestSide) return Alone(image);
    int width = image.width + 2 * Gutter, height = image.height + 2 * Gutter;
    std::erase_if(g_Pages, [](const Page& page) { return page.texture.expired() || !page.texture.lock()->Alive(); });
    for (Page& page : g_Pages) {
        if (page.scale != scale) continue;
        if (auto corner = page.free.Take(width, height)) return Put(page.texture.lock(), image, *corner);
    }
    std::shared_ptr<GpuTexture> texture;
    Page& page = AddPage(texture, scale);
    return Put(texture, image, *page.free.Take(width, height));
}

TextureSpot Atlas::Alone(const Image& image) {
    return {std::make_shared<GpuTexture>(image.width, image.height, image.pixels.data()), {0, 1}, {1, 0}, false};
}

std::shared_ptr<GpuTexture> Atlas::AnyPage() {
    if (!Gpu::Ready()) return nullptr;
    // Keeps one page alive even without pictures. It is in g_Pages too, so Add can fill it.
    static std::shared_ptr<GpuTexture> kept;
    if (!kept || !kept->Alive()) AddPage(kept, DrawSource::ScreenScale());
    return kept;
}

} // namespace engine
