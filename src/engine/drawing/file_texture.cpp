#include "engine/drawing/file_texture.h"

#include "engine/basics/console.h"
#include "engine/basics/ref.h"
#include "engine/basics/time.h"
#include "engine/drawing/atlas.h"
#include "engine/drawing/drawn_ahead.h"
#include "engine/window/screen.h"

#include <chrono>

namespace engine {

namespace {

std::vector<Ref<const FileTexture>> g_Prepared; // those with a job, oldest first
std::vector<Ref<const FileTexture>> g_Large;
std::vector<Ref<const FileTexture>> g_Zoomed; // those with a raster above the usual scale
int g_WaitCount = 0;

constexpr float MaxStretch = 1.2f;                  // a rasterisation may be magnified by up to this
constexpr float SmallestStep = -2, LargestStep = 2; // each doubles the scale
constexpr float LongestSide = 4096;                 // pixel limit of a rasterisation, however far the camera zooms in
constexpr int64_t ZoomedFrames = 600;               // a zoomed rasterisation is freed when unused for that long
constexpr std::chrono::microseconds UploadTimePerFrame(2000);

// Rasterises an SVG at the scale, or halves a bitmap as often as the scale allows. Thread-safe.
Image DrawFile(const std::string& file, bool isSvg, float scale) {
    Image image = Image::FromBytes(file, isSvg ? scale : 1);
    for (; !isSvg && scale < 1; scale *= 2) image = image.Half();
    return Premultiplied(std::move(image));
}

} // namespace

bool FileTexture::s_Exact = false;
bool FileTexture::s_PreparesAhead = true;

// A copy on the GPU, at one resolution.
struct FileTexture::Raster {
    float scale;
    float screenScale; // when it was made
    TextureSpot spot;
    mutable int64_t lastFrame = Time::Frame(); // in which it was drawn

    bool IsZoomed() const { return scale > ScreenScale(); }
    // Frees the zoomed ones that haven't been drawn for a while, if there is another one to draw meanwhile. Returns
    // false when no zoomed ones are left.
    static bool KeepZoomed(std::vector<Raster>& rasters) {
        if (!std::ranges::all_of(rasters, &Raster::IsZoomed))
            std::erase_if(rasters, [](const Raster& raster) {
                return raster.IsZoomed() && raster.lastFrame + ZoomedFrames < Time::Frame();
            });
        return std::ranges::any_of(rasters, &Raster::IsZoomed);
    }
};

struct FileTexture::Job {
    float scale;
    bool repeats;
    DrawnAhead picture;
};

FileTexture::FileTexture(std::string file, const PictureHead& head)
    : Texture(head.width, head.height)
    , m_Head(head)
    , m_File(std::make_shared<const std::string>(std::move(file))) {
    if (IsLarge()) g_Large.emplace_back(this);
}

FileTexture::FileTexture(std::string file)
    : FileTexture(file, PictureHead::Read(file)) {}

FileTexture::~FileTexture() = default;

Image FileTexture::Read() const { return Image::FromBytes(*m_File); }

float FileTexture::ScaleFor(float pixels) const {
    float usual = m_Head.isSvg ? ScreenScale() : 1;
    float step = std::ceil(std::log2(std::max(pixels, 1e-6f) / (usual * MaxStretch)));
    float scale = usual * std::exp2(std::clamp(step, SmallestStep, m_Head.isSvg ? LargestStep : 0));
    return std::min(scale, LongestSide / std::max(Size().x, Size().y));
}

// Returns the raster of that scale, else the newest other one, else null. A picture in an atlas page can't repeat.
const FileTexture::Raster* FileTexture::BestRaster(float scale, bool repeats) const {
    const Raster* other = nullptr;
    for (const Raster& raster : m_Rasters) {
        if ((repeats && raster.spot.inAtlas) || !raster.spot.texture->Alive()) continue;
        if (raster.scale == scale) return &raster;
        other = &raster;
    }
    return other;
}

void FileTexture::Prepare(float stretch, bool repeats) const {
    if (!s_PreparesAhead || !Gpu::Ready()) return;
    if (m_Job) {
        m_Job->repeats |= repeats;
        return;
    }
    float scale = ScaleFor(stretch * static_cast<float>(Screen::Height()) / UsualScreenHeight);
    const Raster* raster = BestRaster(scale, repeats);
    if (!raster || raster->scale != scale) StartJob(scale, repeats);
}

void FileTexture::UploadPrepared() {
    std::erase_if(g_Zoomed, [](const Ref<const FileTexture>& texture) {
        return !texture || !Raster::KeepZoomed(texture->m_Rasters);
    });
    auto end = std::chrono::steady_clock::now() + UploadTimePerFrame;
    for (const Ref<const FileTexture>& texture : g_Prepared) {
        if (!texture || !texture->m_Job || !texture->m_Job->picture.Done()) continue;
        std::erase_if(texture->m_Rasters, [](const Raster& old) { return old.screenScale != ScreenScale(); });
        texture->FinishJob();
        if (std::chrono::steady_clock::now() > end) break;
    }
    std::erase_if(g_Prepared, [](const Ref<const FileTexture>& texture) { return !texture || !texture->m_Job; });
}

size_t FileTexture::PreparedCount() { return g_Prepared.size(); }
int FileTexture::WaitCount() { return g_WaitCount; }

void FileTexture::ReleaseLargeExcept(const std::vector<const Texture*>& used) {
    std::erase_if(g_Large, [](const Ref<const FileTexture>& texture) { return !texture; });
    for (const Ref<const FileTexture>& texture : g_Large)
        if (std::ranges::find(used, texture.Get()) == used.end()) texture->m_Rasters.clear();
}

const TextureSpot& FileTexture::Spot(float pixels, bool repeats) const {
    static const TextureSpot nowhere;
    if (!Gpu::Ready()) return nowhere;
    float scale = ScaleFor(pixels);
    const Raster* raster = BestRaster(scale, repeats);
    if (raster) raster->lastFrame = Time::Frame();
    if (raster && raster->scale == scale) return raster->spot;
    if (raster && !s_Exact) {
        if (!m_Job) StartJob(scale, repeats);
        return raster->spot;
    }
    if (!m_Job || (s_Exact && m_Job->scale != scale)) StartJob(scale, repeats);
    m_Job->repeats |= repeats;
    if (!m_Job->picture.Done()) g_WaitCount++;
    return FinishJob();
}

void FileTexture::StartJob(float scale, bool repeats) const {
    auto draw = [file = m_File, isSvg = m_Head.isSvg, scale] { return DrawFile(*file, isSvg, scale); };
    m_Job.reset(new Job{scale, repeats, DrawnAhead(draw)});
    g_Prepared.emplace_back(this);
}

// Waits for the job's image and uploads it.
const TextureSpot& FileTexture::FinishJob() const {
    std::unique_ptr<Job> job = std::move(m_Job);
    Image image(1, 1);
    try {
        image = job->picture.Take();
    } catch (const std::exception& error) {
        Console::Write(Severity::Error, error.what(), this);
    }
    // A large picture would keep its page alive after it is released.
    bool alone = job->repeats || IsLarge();
    return AddRaster(job->scale, alone ? Atlas::Alone(image) : Atlas::Add(image, std::max(job->scale, ScreenScale())));
}

const TextureSpot& FileTexture::AddRaster(float scale, TextureSpot spot) const {
    std::erase_if(m_Rasters, [](const Raster& old) { return !old.spot.texture->Alive(); });
    if (m_Head.isSvg && scale > ScreenScale()) g_Zoomed.emplace_back(this);
    return m_Rasters.emplace_back(Raster{scale, ScreenScale(), std::move(spot)}).spot;
}

} // namespace engine
