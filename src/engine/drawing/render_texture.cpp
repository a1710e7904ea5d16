/*
 * Creates the GPU target when it is first needed and keeps m_Spot pointing at its texture. Read
 * and Spot both call Target first for this reason.
 */
#include "engine/drawing/render_texture.h"

#include "engine/drawing/gpu.h"

namespace engine {

// Undoes premultiplied alpha, rounding to the nearest: 64 at alpha 128 becomes (16320 + 64) / 128
// = 128. Alpha 0 is skipped as it would divide by zero, 255 as nothing would change.
static Image Straight(Image image) {
    for (Color32& pixel : image.pixels) {
        if (pixel.a == 0 || pixel.a == 255) continue;
        auto part = [&pixel](int channel) {
            return static_cast<uint8_t>(std::min((channel * 255 + pixel.a / 2) / pixel.a, 255));
        };
        pixel = {part(pixel.r), part(pixel.g), part(pixel.b), pixel.a};
    }
    return image;
}

RenderTexture::RenderTexture(int width, int height)
    : Texture(width, height) {}

// Defined here because unique_ptr needs the complete GpuTarget, which the header only declares.
RenderTexture::~RenderTexture() = default;

const GpuTarget* RenderTexture::Target() const {
    if (!Gpu::Ready()) return nullptr;
    // A target whose texture is no longer alive is replaced by a cleared one.
    if (m_Target && m_Target->Texture()->Alive()) return m_Target.get();
    m_Target = std::make_unique<GpuTarget>(Width(), Height());
    Gpu::Clear({m_Target.get(), {0, 0, Size().x, Size().y}, {}}, {0, 0, 0, 0}); // may be shown before a camera renders
    m_Target->Finish();
    m_Spot = {m_Target->Texture(), {0, 0}, {1, 1}};
    return m_Target.get();
}

Image RenderTexture::Read() const { return Target() ? Straight(m_Target->Read()) : Image(Width(), Height()); }

const TextureSpot& RenderTexture::Spot(float, bool) const {
    Target(); // sets m_Spot
    return m_Spot;
}

} // namespace engine
