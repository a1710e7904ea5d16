#pragma once

#include "engine/drawing/image.h"
#include "engine/maths/matrix.h"

#include <cstdint>
#include <memory>

namespace engine {

class DrawList;

// A texture in GPU memory. Freed by the destructor, or when the window closes.
class GpuTexture {
public:
    // `pixels` are premultiplied; if null, the contents are undefined.
    GpuTexture(int width, int height, const Color32* pixels = nullptr);
    ~GpuTexture();
    GpuTexture(const GpuTexture&) = delete;
    GpuTexture& operator=(const GpuTexture&) = delete;

    bool Alive() const;
    uint32_t Number() const { return m_Number; }
    void Write(int x, int y, const Image& image);
    static size_t BytesInUse(); // by all GpuTextures
    // Returns the time that the driver has spent on creating and writing textures so far.
    static double UploadSeconds();

private:
    uint32_t m_Number = 0;
    int m_Window;
    size_t m_Bytes;
};

// A multisampled off-screen render target that can be read as a texture.
class GpuTarget {
public:
    GpuTarget(int width, int height);
    ~GpuTarget();
    GpuTarget(const GpuTarget&) = delete;
    GpuTarget& operator=(const GpuTarget&) = delete;

    int Width() const { return m_Width; }
    int Height() const { return m_Height; }
    const std::shared_ptr<GpuTexture>& Texture() const { return m_Texture; }
    // Resolves the samples into the texture.
    void Finish() const;
    Image Read() const;

    uint32_t Number() const { return m_Smooth; } // of the framebuffer that is drawn into

private:
    int m_Width, m_Height;
    std::shared_ptr<GpuTexture> m_Texture;
    uint32_t m_Smooth = 0, m_SmoothPixels = 0; // the multisampled framebuffer and its storage
    uint32_t m_Plain = 0;                      // the framebuffer of the texture
};

// Where a list is drawn.
struct DrawView {
    const GpuTarget* target = nullptr; // null: the window
    Rect pixels;                       // the viewport, from the lower left
    Matrix toUnit;                     // from the list's units to 0..1 across the viewport
};

// Wraps OpenGL ES. Only this folder uses the GPU directly.
class Gpu {
public:
    static bool Ready(); // a window is open
    static void Clear(const DrawView& view, Color color);
    static void Draw(const DrawList& list, const DrawView& view);
    // Logs the driver's last error, once for each kind. Call once a frame: asking may cost time.
    static void ReportError();
};

} // namespace engine
