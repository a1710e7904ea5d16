#include "engine/drawing/texture.h"

#include "engine/basics/console.h"
#include "engine/basics/ref.h"
#include "engine/basics/time.h"
#include "engine/drawing/atlas.h"
#include "engine/drawing/drawn_ahead.h"
#include "engine/window/screen.h"

#include <chrono>

namespace engine {

namespace {

std::vector<Ref<const Texture>> g_Prepared; // those with a job, oldest first
std::vector<Ref<const Texture>> g_Large;    // those from files
std::vector<Ref<const Texture>> g_Zoomed;   // those with a raster above the usual scale
int g_WaitCount = 0;

// At this screen height, a picture of the usual size is drawn 1:1.
constexpr float UsualScreenHeight = 720;
constexpr float MaxStretch = 1.2f;                  // a rasterisation may be magnified by up to this
constexpr float SmallestStep = -2, LargestStep = 2; // each doubles the scale
constexpr float LongestSide = 4096;                 // pixel limit of a rasterisation, however far the camera zooms in
constexpr int64_t ZoomedFrames = 600;               // a zoomed rasterisation is freed when unused for that long
constexpr int MaxSmallSide = 640;                   // native pixels
constexpr std::chrono::microseconds UploadTimePerFrame(2000);

Image Premultiplied(Image image) {
    for (Color32& pixel : image.pixels)
        if (pixel.a != 255) pixel = Premultiplied(pixel);
    return image;
}

Image Straight(Image image) {
    for (Color32& pixel : image.pixels) {
        if (pixel.a == 0 || pixel.a == 255) continue;
        auto part = [&pixel](int channel) {
            return static_cast<uint8_t>(std::min((channel * 255 + pixel.a / 2) / pixel.a, 255));
        };
        pixel = {part(pixel.r), part(pixel.g), part(pixel.b), pixel.a};
    }
    return image;
}

// Rasterises an SVG at the scale, or halves a bitmap as often as the scale allows. Thread-safe.
Image DrawFile(const std::string& file, bool isSvg, float scale) {
    Image image = Image::FromBytes(file, isSvg ? scale : 1);
    for (; !isSvg && scale < 1; scale *= 2) image = image.Half();
    return Premultiplied(std::move(image));
}

} // namespace

bool Texture::s_Exact = false;
bool Texture::s_PreparesAhead = true;

// A copy on the GPU, at one resolution.
struct Texture::Raster {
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

struct Texture::Job {
    float scale;
    bool repeats;
    DrawnAhead picture;
};

Texture::Texture(int width, int height)
    : m_Head{width, height} {}

Texture::Texture(Image image)
    : m_Head{image.width, image.height}
    , m_Image(std::move(image)) {}

Texture::Texture(std::string file)
    : m_Head(PictureHead::Read(file))
    , m_File(std::make_shared<const std::string>(std::move(file))) {
    if (IsLarge()) g_Large.emplace_back(this);
}

Texture::~Texture() = default;

bool Texture::IsLarge() const { return std::max(Width(), Height()) > MaxSmallSide; }

Image Texture::Read() const { return m_File ? Image::FromBytes(*m_File) : m_Image; }

void Texture::Write(Image image) {
    m_Head = {image.width, image.height};
    m_Image = std::move(image);
    m_File.reset();
    m_Job.reset();
    m_Rasters.clear();
}

float Texture::ScreenScale() {
    return std::max(std::ceil(static_cast<float>(Screen::Height()) / UsualScreenHeight * 4) / 4, 0.25f);
}

float Texture::ScaleFor(float pixels) const {
    if (!m_File) return 1;
    float usual = m_Head.isSvg ? ScreenScale() : 1;
    float step = std::ceil(std::log2(std::max(pixels, 1e-6f) / (usual * MaxStretch)));
    float scale = usual * std::exp2(std::clamp(step, SmallestStep, m_Head.isSvg ? LargestStep : 0));
    return std::min(scale, LongestSide / std::max(Size().x, Size().y));
}

// Returns the raster of that scale, else the newest other one, else null. A picture in an atlas page can't repeat.
const Texture::Raster* Texture::BestRaster(float scale, bool repeats) const {
    const Raster* other = nullptr;
    for (const Raster& raster : m_Rasters) {
        if ((repeats && raster.spot.inAtlas) || !raster.spot.texture->Alive()) continue;
        if (raster.scale == scale) return &raster;
        other = &raster;
    }
    return other;
}

void Texture::Prepare(float stretch, bool repeats) const {
    if (!s_PreparesAhead || !Gpu::Ready() || !m_File) return;
    if (m_Job) {
        m_Job->repeats |= repeats;
        return;
    }
    float scale = ScaleFor(stretch * static_cast<float>(Screen::Height()) / UsualScreenHeight);
    const Raster* raster = BestRaster(scale, repeats);
    if (!raster || raster->scale != scale) StartJob(scale, repeats);
}

void Texture::UploadPrepared() {
    std::erase_if(g_Zoomed, [](const Ref<const Texture>& texture) {
        return !texture || !Raster::KeepZoomed(texture->m_Rasters);
    });
    auto end = std::chrono::steady_clock::now() + UploadTimePerFrame;
    for (const Ref<const Texture>& texture : g_Prepared) {
        if (!texture || !texture->m_Job || !texture->m_Job->picture.Done()) continue;
        std::erase_if(texture->m_Rasters, [](const Raster& old) { return old.screenScale != ScreenScale(); });
        texture->FinishJob();
        if (std::chrono::steady_clock::now() > end) break;
    }
    std::erase_if(g_Prepared, [](const Ref<const Texture>& texture) { return !texture || !texture->m_Job; });
}

size_t Texture::PreparedCount() { return g_Prepared.size(); }
int Texture::WaitCount() { return g_WaitCount; }

void Texture::ReleaseLargeExcept(const std::vector<const Texture*>& used) {
    std::erase_if(g_Large, [](const Ref<const Texture>& texture) { return !texture || !texture->m_File; });
    for (const Ref<const Texture>& texture : g_Large)
        if (std::ranges::find(used, texture.Get()) == used.end()) texture->m_Rasters.clear();
}

const TextureSpot& Texture::Spot(float pixels, bool repeats) const {
    static const TextureSpot nowhere;
    if (!Gpu::Ready() || Width() == 0 || Height() == 0) return nowhere;
    float scale = ScaleFor(pixels);
    const Raster* raster = BestRaster(scale, repeats);
    if (raster) raster->lastFrame = Time::Frame();
    if (raster && raster->scale == scale) return raster->spot;
    // Textures created in code are short-lived, and an atlas page can't be freed in part.
    if (!m_File) return AddRaster(scale, Atlas::Alone(Premultiplied(m_Image)));
    if (raster && !s_Exact) {
        if (!m_Job) StartJob(scale, repeats);
        return raster->spot;
    }
    if (!m_Job || (s_Exact && m_Job->scale != scale)) StartJob(scale, repeats);
    m_Job->repeats |= repeats;
    if (!m_Job->picture.Done()) g_WaitCount++;
    return FinishJob();
}

void Texture::StartJob(float scale, bool repeats) const {
    auto draw = [file = m_File, isSvg = m_Head.isSvg, scale] { return DrawFile(*file, isSvg, scale); };
    m_Job.reset(new Job{scale, repeats, DrawnAhead(draw)});
    g_Prepared.emplace_back(this);
}

// Waits for the job's image and uploads it.
const TextureSpot& Texture::FinishJob() const {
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

const TextureSpot& Texture::AddRaster(float scale, TextureSpot spot) const {
    std::erase_if(m_Rasters, [](const Raster& old) { return !old.spot.texture->Alive(); });
    if (m_Head.isSvg && scale > ScreenScale()) g_Zoomed.emplace_back(this);
    return m_Rasters.emplace_back(Raster{scale, ScreenScale(), std::move(spot)}).spot;
}

// ---- render textures

RenderTexture::RenderTexture(int width, int height)
    : Texture(width, height) {}

RenderTexture::~RenderTexture() = default;

const GpuTarget* RenderTexture::Target() const {
    if (!Gpu::Ready()) return nullptr;
    if (m_Target && m_Target->Texture()->Alive()) return m_Target.get();
    m_Target = std::make_unique<GpuTarget>(Width(), Height());
    Gpu::Clear({m_Target.get(), {0, 0, Size().x, Size().y}, {}}, {0, 0, 0, 0}); // may be shown before a camera renders
    m_Target->Finish();
    m_Spot = std::make_unique<TextureSpot>(TextureSpot{m_Target->Texture(), {0, 0}, {1, 1}});
    return m_Target.get();
}

Image RenderTexture::Read() const { return Target() ? Straight(m_Target->Read()) : Image(Width(), Height()); }

const TextureSpot& RenderTexture::Spot(float pixels, bool repeats) const {
    return Target() ? *m_Spot : Texture::Spot(pixels, repeats);
}

} // namespace engine
