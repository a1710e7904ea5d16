/*
 * Draws lists of textured triangles with OpenGL ES, and owns the textures and off-screen targets
 * they use. Drawing first makes sure that the shared program, buffers and sampler exist for the
 * current window, then aims at the view's target, uploads the list and issues one call per batch.
 * A target is drawn multisampled, so it must be finished before its texture is used or its pixels
 * are read. GL names are only valid in the window that made them, so textures and the shared state
 * remember the window's number. Colours are blended as premultiplied.
 */
#include "engine/drawing/gpu.h"

#include "engine/basics/console.h"
#include "engine/basics/errors.h"
#include "engine/drawing/draw_list.h"
#include "engine/window/window.h"

#include <chrono>
#include <epoxy/gl.h>

#include <cstddef>

namespace engine {

namespace {

constexpr int SamplesPerPixel = 4;

constexpr const char* VertexShader = R"(#version 300 es
uniform mat3 place;
in vec2 at;
in vec2 uv;
in vec4 color;
out vec2 texturePlace;
out vec4 tint;
void main() {
    gl_Position = vec4((place * vec3(at, 1.0)).xy, 0.0, 1.0);
    texturePlace = uv;
    tint = color;
})";

constexpr const char* PixelShader = R"(#version 300 es
precision mediump float;
uniform sampler2D picture;
in highp vec2 texturePlace;
in vec4 tint;
out vec4 color;
void main() { color = texture(picture, texturePlace) * tint; }
)";

// GL objects created once per window.
struct State {
    // The window that the other fields belong to; 0 until the first `Prepare`.
    int window = 0;
    GLuint program = 0, points = 0, corners = 0;
    GLint place = 0;
    GLuint repeating = 0; // a sampler that overrides a texture's clamping
};
State g_Gpu;

// Grows in the constructor of `GpuTexture` and shrinks by the same amount in its destructor,
// whether or not the window is still open.
size_t g_TextureBytes = 0;
std::chrono::duration<double> g_UploadTime;

// Adds its lifetime to g_UploadTime.
struct UploadTimer {
    std::chrono::steady_clock::time_point begin = std::chrono::steady_clock::now();
    ~UploadTimer() { g_UploadTime += std::chrono::steady_clock::now() - begin; }
};

GLuint Compile(GLenum kind, const char* source) {
    GLuint shader = glCreateShader(kind);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    GLint fine = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &fine);
    if (fine) return shader;
    char log[1000] = "";
    glGetShaderInfoLog(shader, sizeof log, nullptr, log);
    throw Exception(std::string("can't compile a shader: ") + log);
}

// The shaders are only flagged by `glDeleteShader` here: GL keeps them as long as they are
// attached to the program.
GLuint MakeProgram() {
    GLuint program = glCreateProgram();
    for (GLuint shader : {Compile(GL_VERTEX_SHADER, VertexShader), Compile(GL_FRAGMENT_SHADER, PixelShader)}) {
        glAttachShader(program, shader);
        glDeleteShader(shader);
    }
    const char* attributes[] = {"at", "uv", "color"};
    // Must come before linking, which is when the locations take effect. `Draw` relies on 0, 1 and
    // 2 in this order.
    for (GLuint i = 0; i < 3; i++) glBindAttribLocation(program, i, attributes[i]);
    glLinkProgram(program);
    GLint fine = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &fine);
    if (!fine) throw Exception("can't link the shaders");
    return program;
}

// Creates the shared objects on the first draw in each window. The names from an earlier window
// are just dropped, as they mean nothing in the new one.
void Prepare() {
    if (g_Gpu.window == Window::Number()) return;
    // If `MakeProgram` throws, `g_Gpu` is still unchanged, so the next draw tries again. The
    // fields not listed here go back to 0.
    g_Gpu = {Window::Number(), MakeProgram()};
    g_Gpu.place = glGetUniformLocation(g_Gpu.program, "place");
    glGenBuffers(1, &g_Gpu.points);
    glGenBuffers(1, &g_Gpu.corners);
    glGenSamplers(1, &g_Gpu.repeating);
    // The default filter of a sampler needs mipmaps, which these textures lack, so they would
    // count as incomplete. Wrapping is left at its default, which is to repeat.
    glSamplerParameteri(g_Gpu.repeating, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
}

// A rectangle rounded by its edges, so that neighbours neither overlap nor leave a gap.
struct WholePixels {
    GLint x, y;
    GLsizei width, height;

    // Rounds both edges and subtracts. For example, x = 10.4 with width 10.4 ends at 20.8, so it
    // covers 10 to 21 and is 11 wide; a neighbour that starts at 20.8 starts at 21. `x` and `y`
    // must be declared before the sizes, which are computed from them. Sizes are at least 0,
    // because GL rejects negative ones.
    explicit WholePixels(const Rect& area)
        : x(Whole(area.x))
        , y(Whole(area.y))
        , width(std::max(Whole(area.Max().x) - x, 0))
        , height(std::max(Whole(area.Max().y) - y, 0)) {}
    static GLint Whole(float number) { return static_cast<GLint>(std::lround(number)); }
};

void Aim(const DrawView& view) {
    glBindFramebuffer(GL_FRAMEBUFFER, view.target ? view.target->Number() : 0);
    WholePixels pixels(view.pixels);
    glViewport(pixels.x, pixels.y, pixels.width, pixels.height);
}

void CutTo(const Rect& area) {
    WholePixels pixels(area);
    glEnable(GL_SCISSOR_TEST);
    glScissor(pixels.x, pixels.y, pixels.width, pixels.height);
}

// Converts an area of the list to pixels of the target.
Rect PixelsOf(const Rect& area, const DrawView& view) {
    // Only two opposite corners are converted. If the matrix flips an axis they swap roles, hence
    // the minimum and the absolute difference. For example, corners at (0.2, 0.9) and (0.6, 0.5)
    // in a 1000 x 500 viewport at the origin give x 200, y 250, width 400, height 200.
    Vector2 a = view.toUnit.Point(area.Min()).XY(), b = view.toUnit.Point(area.Max()).XY();
    Vector2 min{std::min(a.x, b.x), std::min(a.y, b.y)}, size{std::abs(a.x - b.x), std::abs(a.y - b.y)};
    return {view.pixels.x + min.x * view.pixels.width, view.pixels.y + min.y * view.pixels.height,
            size.x * view.pixels.width, size.y * view.pixels.height};
}

} // namespace

// ---- textures

size_t GpuTexture::BytesInUse() { return g_TextureBytes; }
double GpuTexture::UploadSeconds() { return g_UploadTime.count(); }

// Clamps at the edges by default; `Draw` overrides that with a sampler for batches that repeat.
GpuTexture::GpuTexture(int width, int height, const Color32* pixels)
    : m_Window(Window::Number())
    , m_Bytes(static_cast<size_t>(width) * static_cast<size_t>(height) * sizeof(Color32)) {
    g_TextureBytes += m_Bytes;
    UploadTimer timer;
    glGenTextures(1, &m_Number);
    glBindTexture(GL_TEXTURE_2D, m_Number);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

GpuTexture::~GpuTexture() {
    g_TextureBytes -= m_Bytes;
    // After the window has closed, the number may already belong to a texture of a new window,
    // which must not be deleted.
    if (Alive()) glDeleteTextures(1, &m_Number);
}

// A texture made while the window number was 0 never counts as alive.
bool GpuTexture::Alive() const { return m_Window != 0 && m_Window == Window::Number(); }

// Replaces a rectangle whose first row goes to `y`. The pixels are passed on as they are, so they
// must already be premultiplied, and the rectangle must lie within the texture, or GL refuses the
// write.
void GpuTexture::Write(int x, int y, const Image& image) {
    UploadTimer timer;
    glBindTexture(GL_TEXTURE_2D, m_Number);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, image.width, image.height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
}

// ---- targets

GpuTarget::GpuTarget(int width, int height)
    : m_Width(width)
    , m_Height(height)
    , m_Texture(std::make_shared<GpuTexture>(width, height)) {
    glGenFramebuffers(1, &m_Plain);
    glBindFramebuffer(GL_FRAMEBUFFER, m_Plain);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, m_Texture->Number(), 0);
    // A multisampled renderbuffer can't be sampled like a texture, so drawing goes here and
    // `Finish` copies it over. Both have the same size and format, as resolving requires.
    glGenRenderbuffers(1, &m_SmoothPixels);
    glBindRenderbuffer(GL_RENDERBUFFER, m_SmoothPixels);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, SamplesPerPixel, GL_RGBA8, width, height);
    glGenFramebuffers(1, &m_Smooth);
    glBindFramebuffer(GL_FRAMEBUFFER, m_Smooth);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, m_SmoothPixels);
}

// The texture isn't deleted here: it is shared, and lives on while somebody else holds it.
GpuTarget::~GpuTarget() {
    if (!m_Texture->Alive()) return;
    for (GLuint framebuffer : {m_Smooth, m_Plain}) glDeleteFramebuffers(1, &framebuffer);
    glDeleteRenderbuffers(1, &m_SmoothPixels);
}

void GpuTarget::Finish() const {
    // The scissor left by the last batch would also limit the blit.
    glDisable(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, m_Smooth);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, m_Plain);
    glBlitFramebuffer(0, 0, m_Width, m_Height, 0, 0, m_Width, m_Height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

// Reads the resolved pixels, so it returns what the last `Finish` left there.
Image GpuTarget::Read() const {
    Image upsideDown(m_Width, m_Height), image = upsideDown;
    glBindFramebuffer(GL_FRAMEBUFFER, m_Plain);
    glReadPixels(0, 0, m_Width, m_Height, GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.pixels.data());
    // GL returns the lowest row first, whereas an image starts at the top. With a height of 3, row
    // 0 comes from row 2.
    for (int y = 0; y < m_Height; y++) std::copy_n(&upsideDown.At(0, m_Height - 1 - y), m_Width, &image.At(0, y));
    return image;
}

// ---- drawing

bool Gpu::Ready() { return Window::IsOpen(); }

// Asking also resets the flag in the driver, so a later call reports only what has happened since.
void Gpu::ReportError() {
    GLenum error = glGetError();
    if (error == GL_NO_ERROR) return;
    std::string what = error == GL_OUT_OF_MEMORY ? "graphics memory is full" : "error " + std::to_string(error);
    Console::WriteOnce(Severity::Error, "OpenGL: " + what + ", so pictures may be missing");
}

void Gpu::Clear(const DrawView& view, Color color) {
    Aim(view);
    // `glClear` ignores the viewport but obeys the scissor, so this is what keeps the rest of the
    // target intact.
    CutTo(view.pixels);
    // Premultiplied like everything drawn: white at alpha 0.5 is stored as 0.5 in all four
    // channels.
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Gpu::Draw(const DrawList& list, const DrawView& view) {
    Prepare();
    Aim(view);
    glUseProgram(g_Gpu.program);
    glEnable(GL_BLEND);
    // The source is added whole, since its colour already contains its alpha.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    const Matrix& m = view.toUnit; // mapped on to -1..1 below
    // Column by column, as GL expects. Each unit coordinate u becomes 2u - 1, so 0.25 turns into
    // -0.5; the doubling is in the axes and the shift in the origin.
    const float place[] = {m.x.x * 2, m.x.y * 2, 0, m.y.x * 2, m.y.y * 2, 0, m.origin.x * 2 - 1, m.origin.y * 2 - 1, 1};
    glUniformMatrix3fv(g_Gpu.place, 1, GL_FALSE, place);

    using Vertex = DrawList::Vertex;
    auto bytes = [](const auto& items) { return static_cast<GLsizeiptr>(items.size() * sizeof(items[0])); };
    glBindBuffer(GL_ARRAY_BUFFER, g_Gpu.points);
    // One upload serves all batches, which then pick their ranges of corners.
    glBufferData(GL_ARRAY_BUFFER, bytes(list.m_Vertices), list.m_Vertices.data(), GL_STREAM_DRAW);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, g_Gpu.corners);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, bytes(list.m_Corners), list.m_Corners.data(), GL_STREAM_DRAW);
    auto field = [](size_t offset) { return reinterpret_cast<const void*>(offset); };
    for (GLuint i = 0; i < 3; i++) glEnableVertexAttribArray(i);
    glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), field(offsetof(Vertex, x)));
    glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), field(offsetof(Vertex, u)));
    // Normalised: bytes from 0 to 255 reach the shader as 0 to 1.
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), field(offsetof(Vertex, color)));

    for (const DrawList::Batch& batch : list.m_Batches) {
        // A negative index means no clipping. The scissor is still set to the viewport, or the
        // previous batch's would stay in force.
        CutTo(batch.clip < 0 ? view.pixels : PixelsOf(list.m_Clips[static_cast<size_t>(batch.clip)], view));
        glBindTexture(GL_TEXTURE_2D, batch.texture ? batch.texture->Number() : 0);
        // Sampler 0 gives the texture its own settings back. Unit 0 is the one that `picture`
        // reads, as a sampler uniform starts at 0.
        glBindSampler(0, batch.repeats ? g_Gpu.repeating : 0);
        // `first` counts corners but GL wants bytes into the bound buffer: corner 6 is at byte 24.
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(batch.count), GL_UNSIGNED_INT,
                       field(batch.first * sizeof(uint32_t)));
    }
}

} // namespace engine
