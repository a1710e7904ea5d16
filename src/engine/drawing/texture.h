#pragma once

#include "engine/data/asset.h"
#include "engine/maths/shapes.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

// Pixels in memory, rows from the top.
struct Image {
    int width = 0, height = 0;
    std::vector<Color32> pixels;

    // Faulty or unknown data gives an error. PNG, or SVG drawn `scale` times as large as it says.
    static Image FromBytes(const std::string& bytes, float scale = 1);
    std::string ToPng() const;
};

// Pixels that can be drawn. Without a screen it keeps its size and draws nothing.
class Texture : public Asset {
public:
    explicit Texture(Image image);
    ~Texture() override;

    int Width() const { return m_Width; }
    int Height() const { return m_Height; }

protected:
    Texture(int width, int height);
    int m_Width, m_Height;
};

// A texture that a camera draws into.
class RenderTexture final : public Texture {
public:
    RenderTexture(int width, int height);
    ~RenderTexture() override;
    // The last picture drawn into it, or a part of it, `area` from the lower left.
    Image Read() const;
    Image Read(const Rect& area) const;
};

} // namespace engine
