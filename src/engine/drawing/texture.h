#pragma once

#include "engine/drawing/image.h"
#include "engine/drawing/picture_head.h"
#include "engine/objects/asset.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

class GpuTarget;
struct TextureSpot;

// A picture to fill shapes with. Textures in `content/pictures` are loaded by path, such as "things/ball", and
// rasterised on worker threads at the resolution that the screen needs.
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
    // Returns true for a backdrop. PicturePreloader keeps all other pictures on the GPU.
    bool IsLarge() const;

    // Returns its pixels at its native size.
    virtual Image Read() const;
    // Starts rasterising on a worker thread, for use at `stretch` times its usual size in the world, tiled or not.
    void Prepare(float stretch = 1, bool repeats = false) const;
    // Replaces the contents and the size.
    void Write(Image image);

    // Uploads the prepared textures that the workers have finished, for a fraction of a frame. Call before painting.
    static void UploadPrepared();
    // Returns the number of prepared textures that aren't uploaded yet.
    static size_t PreparedCount();
    // Frees the GPU copies of the large textures from files that aren't in `used`.
    static void ReleaseLargeExcept(const std::vector<const Texture*>& used);
    // Returns the texels per native pixel at the usual size on this screen. Quantised, so that a small resize doesn't
    // rasterise everything again.
    static float ScreenScale();
    // Returns how often `Spot` has had to wait for a file to be rasterised. Each time is a hitch.
    static int WaitCount();

    // Returns its location on the GPU, rasterised at about one texel per screen pixel. For `DrawList`. `pixels` is the
    // number of screen pixels per native pixel.
    virtual const TextureSpot& Spot(float pixels, bool repeats) const;

    // If true, drawing waits for the right resolution. Otherwise another resolution is used until the right one is
    // ready, so that zooming never causes a hitch.
    static bool s_Exact;
    // If false, `Prepare` does nothing. For runs that draw next to nothing.
    static bool s_PreparesAhead;

protected:
    Texture(int width, int height);

private:
    struct Raster;
    struct Job;
    float ScaleFor(float pixels) const;
    const Raster* BestRaster(float scale, bool repeats) const;
    void StartJob(float scale, bool repeats) const;
    const TextureSpot& FinishJob() const;
    const TextureSpot& AddRaster(float scale, TextureSpot spot) const;

    PictureHead m_Head;
    std::shared_ptr<const std::string> m_File; // either this or the next member is set
    Image m_Image;
    mutable std::vector<Raster> m_Rasters;
    mutable std::unique_ptr<Job> m_Job;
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
