#include "engine/drawing/texture.h"

#include "engine/basics/console.h"
#include "engine/drawing/atlas.h"
#include "engine/drawing/drawn_ahead.h"
#include "engine/drawing/screen.h"
#include "engine/objects/ref.h"

#include <deque>

namespace engine {

namespace {

// The arguments for Texture::Spot that a texture was prepared for.
struct Prepared {
    Ref<const Texture> texture;
    float pixels;
    bool repeats;
};
std::deque<Prepared> g_Prepared; // in the order in which they are drawn
std::vector<Ref<const Texture>> g_FromFiles;

// At this screen height, a picture of the usual size is drawn 1:1.
constexpr float UsualScreenHeight = 720;
constexpr float MaxStretch = 1.2f;                  // a rasterisation may be magnified by up to this
constexpr float SmallestStep = -2, LargestStep = 2; // each doubles the scale
constexpr float LongestSide = 4096;                 // pixel limit of a rasterisation, however far the camera zooms in

// Returns the rasterisation scale for this screen. Quantised, so that a small resize doesn't rasterise everything
// again.
float ScreenScale() {
    return std::max(std::ceil(static_cast<float>(Screen::Height()) / UsualScreenHeight * 4) / 4, 0.25f);
}

Image Premultiplied(Image image) {
    for (Color32& pixel : image.pixels) pixel = Premultiplied(pixel);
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

struct Texture::Drawing {
    float scale;
    bool repeats;
    TextureSpot spot;
};

struct Texture::Ahead {
    float scale;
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
    g_FromFiles.emplace_back(this);
}

Texture::~Texture() = default;

Image Texture::Read() const { return m_File ? Image::FromBytes(*m_File) : m_Image; }

void Texture::Write(Image image) {
    m_Head = {image.width, image.height};
    m_Image = std::move(image);
    m_File.reset();
    m_Ahead.reset();
    m_Drawings.clear();
}

float Texture::ScaleFor(float pixels) const {
    float usual = m_Head.isSvg ? ScreenScale() : 1;
    float step = std::ceil(std::log2(std::max(pixels, 1e-6f) / (usual * MaxStretch)));
    float scale = usual * std::exp2(std::clamp(step, SmallestStep, m_Head.isSvg ? LargestStep : 0));
    return std::min(scale, LongestSide / std::max(Size().x, Size().y));
}

void Texture::Prepare(float stretch, bool repeats) const {
    PrepareFor(stretch * static_cast<float>(Screen::Height()) / UsualScreenHeight, repeats);
}

void Texture::PrepareFor(float pixels, bool repeats) const {
    if (!Gpu::Ready() || !m_File || !m_Drawings.empty() || m_Ahead) return;
    DrawAhead(ScaleFor(pixels));
    g_Prepared.push_back({this, pixels, repeats});
}

void Texture::UploadPrepared() {
    while (!g_Prepared.empty()) {
        auto [texture, pixels, repeats] = g_Prepared.front();
        // False if it has been used or released since it was prepared.
        bool waits = texture && texture->m_Ahead && texture->m_Ahead->scale == texture->ScaleFor(pixels);
        if (waits && !texture->m_Ahead->picture.Done()) return;
        g_Prepared.pop_front();
        if (waits) return void(texture->Spot(pixels, repeats));
    }
}

void Texture::ReleaseAllBut(const std::unordered_set<const Texture*>& used) {
    std::erase_if(g_FromFiles, [](const Ref<const Texture>& texture) { return !texture || !texture->m_File; });
    std::unordered_set<std::shared_ptr<GpuTexture>> stale;
    for (const Ref<const Texture>& texture : g_FromFiles) {
        if (used.contains(texture.Get())) continue;
        texture->m_Ahead.reset();
        for (const Drawing& drawing : texture->m_Drawings) stale.insert(drawing.spot.texture);
    }
    for (const Ref<const Texture>& texture : g_FromFiles) {
        auto isStale = [&stale](const Drawing& drawing) { return stale.contains(drawing.spot.texture); };
        auto first = std::ranges::find_if(texture->m_Drawings, isStale);
        if (first == texture->m_Drawings.end()) continue;
        float scale = first->scale;
        std::erase_if(texture->m_Drawings, isStale);
        if (used.contains(texture.Get())) texture->PrepareFor(scale, false);
    }
}

void Texture::DrawAhead(float scale) const {
    auto draw = [file = m_File, isSvg = m_Head.isSvg, scale] { return DrawFile(*file, isSvg, scale); };
    m_Ahead.reset(new Ahead{scale, DrawnAhead(draw)});
}

const TextureSpot& Texture::Spot(float pixels, bool repeats) const {
    static const TextureSpot nowhere;
    if (!Gpu::Ready() || Width() == 0 || Height() == 0) return nowhere;
    float scale = ScaleFor(pixels);
    const Drawing* other = nullptr;
    for (const Drawing& drawing : m_Drawings) {
        if (drawing.repeats != repeats || !drawing.spot.texture->Alive()) continue;
        if (drawing.scale == scale) return drawing.spot;
        other = &drawing;
    }
    if (m_File && (!m_Ahead || m_Ahead->scale != scale)) DrawAhead(scale);
    if (other && m_Ahead && !s_Exact && !m_Ahead->picture.Done()) return other->spot;
    std::erase_if(m_Drawings, [](const Drawing& old) { return !old.spot.texture->Alive(); });
    return m_Drawings.emplace_back(Drawing{scale, repeats, Upload(Draw(), repeats)}).spot;
}

Image Texture::Draw() const {
    if (!m_File) return Premultiplied(m_Image);
    try {
        return std::exchange(m_Ahead, nullptr)->picture.Take();
    } catch (const std::exception& error) {
        Console::Write(Severity::Error, error.what(), this);
        return Image(1, 1);
    }
}

TextureSpot Texture::Upload(const Image& image, bool repeats) const {
    if (repeats) return Atlas::Alone(image, GpuTexture::Edge::Repeat);
    // Textures created in code are short-lived, and an atlas page can't be freed in part.
    return m_File ? Atlas::Add(image) : Atlas::Alone(image, GpuTexture::Edge::Clamp);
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
