#pragma once

#include "engine/drawing/picture_head.h"
#include "engine/drawing/texture.h"

#include <string>
#include <vector>

namespace engine {

// A texture from a picture file, rasterised on worker threads at the resolution that the screen needs.
class FileTexture final : public Texture {
public:
    // Takes the bytes of a PNG or an SVG.
    explicit FileTexture(std::string file);
    ~FileTexture() override;

    const PictureHead& Head() const { return m_Head; }

    Image Read() const override;
    // Starts rasterising on a worker thread.
    void Prepare(float stretch = 1, bool repeats = false) const override;
    // Rasterises at about one texel per screen pixel.
    const TextureSpot& Spot(float pixels, bool repeats) const override;

    // Uploads the prepared textures that the workers have finished, for a fraction of a frame. Call before painting.
    static void UploadPrepared();
    // Returns the number of prepared textures that aren't uploaded yet.
    static size_t PreparedCount();
    // Frees the GPU copies of the large textures that aren't in `used`.
    static void ReleaseLargeExcept(const std::vector<const Texture*>& used);
    // Returns how often `Spot` has had to wait for a file to be rasterised. Each time is a hitch.
    static int WaitCount();

    // If true, drawing waits for the right resolution. Otherwise another resolution is used until the right one is
    // ready, so that zooming never causes a hitch.
    static bool s_Exact;
    // If false, `Prepare` does nothing. For runs that draw next to nothing.
    static bool s_PreparesAhead;

private:
    struct Raster;
    struct Job;
    FileTexture(std::string file, const PictureHead& head);
    float ScaleFor(float pixels) const;
    const Raster* BestRaster(float scale, bool repeats) const;
    void StartJob(float scale, bool repeats) const;
    const TextureSpot& FinishJob() const;
    const TextureSpot& AddRaster(float scale, TextureSpot spot) const;

    PictureHead m_Head;
    std::shared_ptr<const std::string> m_File; // shared with the worker threads
    mutable std::vector<Raster> m_Rasters;
    mutable std::unique_ptr<Job> m_Job;
};

} // namespace engine
