#pragma once

#include "engine/data/asset.h"
#include "engine/drawing/image.h"
#include "engine/drawing/picture_head.h"

#include <memory>
#include <string>
#include <unordered_set>
#include <vector>

namespace engine {

class GpuTarget;
struct TextureSpot;

// A picture to fill shapes with. Textures in `content/pictures` are loaded by path, such as "things/ball", and
// rasterised on first use at the resolution that the screen needs.
class Texture : public Asset {
public:
    explicit Texture(Image image);
    // Takes the bytes of a PNG or an SVG.
    explicit Texture(std::string file);
    ~Texture() override;

    int Width() const { return m_Head.width; }
    int Height() const { return m_Head.height; }
    Vector2 Size() const { return {static_cast<float>(Width()), static_cast<float>(Height())}; }
    const PictureHead& Head() const { return m_Head; }

    // Returns its pixels at its native size.
    virtual Image Read() const;
    // Starts rasterising on a worker thread, for use at `stretch` times its usual size in the world, tiled or not.
    void Prepare(float stretch = 1, bool repeats = false) const;
    // Replaces the contents and the size.
    void Write(Image image);
    // Uploads one prepared texture to the GPU. Called every frame: uploading all of a room's pictures at once would
    // cause a hitch.
    static void UploadPrepared();
    // Frees the GPU copies of all textures from files, except those in `used`. An atlas page can't be freed in part, so
    // a used texture that shares one with an unused texture is prepared again.
    static void ReleaseAllBut(const std::unordered_set<const Texture*>& used);

    // Returns its location on the GPU, rasterised at about one texel per screen pixel. For `DrawList`. `pixels` is the
    // number of screen pixels per native pixel.
    virtual const TextureSpot& Spot(float pixels, bool repeats) const;

    // If true, drawing waits for the right resolution. Otherwise another resolution is used until the right one is
    // ready, so that zooming never causes a hitch.
    static bool s_Exact;

protected:
    Texture(int width, int height);

private:
    struct Drawing;
    struct Ahead;
    float ScaleFor(float pixels) const;
    void DrawAhead(float scale) const;
    void PrepareFor(float pixels, bool repeats) const;
    Image Draw() const;
    TextureSpot Upload(const Image& image, bool repeats) const;

    PictureHead m_Head;
    std::shared_ptr<const std::string> m_File; // either this or the next member is set
    Image m_Image;
    mutable std::vector<Drawing> m_Drawings;
    mutable std::unique_ptr<Ahead> m_Ahead;
};

// A texture that cameras draw into.
class RenderTexture final : public Texture {
public:
    RenderTexture(int width, int height);
    ~RenderTexture() override;

    // Returns the last rendered image; empty without a window.
    Image Read() const override;
    const TextureSpot& Spot(float pixels, bool repeats) const override;
    // Returns the GPU target, created on first use; null without a window.
    const GpuTarget* Target() const;

private:
    mutable std::unique_ptr<GpuTarget> m_Target;
    mutable std::unique_ptr<TextureSpot> m_Spot;
};

} // namespace engine
